// What the program says to whoever started it. Their terminal may be gone, or their disk full: the program
// goes on all the same.
#pragma once

namespace Terminal {

// First of all in `main`: a file opened later could take the place of a closed output, and get what is said.
void Begin();
void IgnoreHangUp();  // from now on the program stays when its terminal is closed

void Print(std::string_view line);
void PrintError(std::string_view line);  // among the errors

}  // namespace Terminal
