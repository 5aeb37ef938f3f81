// Checks whether downloaded pictures, sounds and films can be shown or played.
#pragma once

namespace Media {

// Checks a file by its extension: reads the size of a picture, opens a sound or film, and compares PNG and
// Ogg files with their checksums. Other files always pass. Takes some milliseconds, so don't call it on the
// main thread.
bool CanRead(std::string_view name, std::string_view bytes);
bool CanReadFile(const std::filesystem::path& file);

// Marks a downloaded file that turned out to be damaged when it was played: CanReadFile returns false until
// the file is replaced. Don't call it on the main thread.
void ReportDamage(const std::filesystem::path& file);

}  // namespace Media
