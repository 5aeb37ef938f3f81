// The folder in which the app keeps everything that it keeps on this device.
#pragma once

namespace DataFolder {

// The program names it before it starts the app, and it is made where it isn't there. Without one nothing is
// written, read or deleted.
void Set(std::filesystem::path folder);
const std::filesystem::path& Path();

// Where a program of this name keeps its files, unless somebody wants them elsewhere: ~/.local/share/NAME.
std::filesystem::path Standard(std::string_view program);

}  // namespace DataFolder
