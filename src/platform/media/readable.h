// Whether what was downloaded can be shown or played: damage that a reader would miss something by.
#pragma once

namespace Media {

// By the ending of its name. Pictures are held against their own sums, sounds and films opened; of other
// files nothing is known, and they pass. It takes some milliseconds: not on the main thread.
bool CanRead(std::string_view name, std::string_view bytes);
bool CanReadFile(const std::filesystem::path& file);

}  // namespace Media
