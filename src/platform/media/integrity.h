// Whether what was downloaded can be shown or played: damage that a reader would miss something by.
#pragma once

namespace Media {

// By the ending of its name. Pictures and sounds that bring sums of their own are held against them, others
// and films opened; of other files nothing is known, and they pass. It takes some milliseconds: not on the
// main thread.
bool CanRead(std::string_view name, std::string_view bytes);
bool CanReadFile(const std::filesystem::path& file);

// Leaves a note beside a downloaded file that has a fault deep within, found by playing it: until it is
// replaced, it can't be read. From any thread but the main one.
void NoteDamage(const std::filesystem::path& file);

}  // namespace Media
