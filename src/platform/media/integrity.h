// Checks whether downloaded pictures, sounds and films can be shown or played.
#pragma once

namespace Media {

// The extension of `name` decides how: pictures, sounds and films are opened, and PNG and Ogg files also
// compared with their checksums. Other files always pass. Takes some milliseconds, so don't call it on the
// main thread.
bool CanRead(std::string_view name, std::string_view bytes);
bool CanReadFile(const std::filesystem::path& file);

// Marks a downloaded file in which a player has met damage: CanReadFile returns false until the file is
// replaced. Don't call it on the main thread.
void NoteDamage(const std::filesystem::path& file);

}  // namespace Media
