// Prints to the terminal. Errors, such as a closed terminal or a full disk, are ignored.
#pragma once

namespace Terminal {

// Opens /dev/null for closed standard streams. Otherwise a file opened later would take their number, and the
// program's messages would be written to it. Also ignores SIGPIPE, so that a closed pipe doesn't end the
// program. Call it first in `main`.
void OpenMissingStreams();
void IgnoreHangUp();  // keeps the program running when its terminal is closed

void Print(std::string_view line);
void PrintError(std::string_view line);

}  // namespace Terminal
