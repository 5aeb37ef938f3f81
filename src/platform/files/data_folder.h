// The folder with all files that the app stores on this device.
#pragma once

namespace DataFolder {

// Sets the folder, and creates it if necessary. Returns the error if that fails. Call it before the app
// starts. Without a folder, nothing is written, read or deleted.
std::error_code Set(std::filesystem::path folder);
const std::filesystem::path& Path();  // empty if none is set

// Returns the default folder for a program of this name: ~/.local/share/NAME, or NAME in $XDG_DATA_HOME if
// that is set.
std::filesystem::path DefaultPath(std::string_view program);

}  // namespace DataFolder
