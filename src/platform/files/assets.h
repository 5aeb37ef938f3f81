// Finds the files that come with the program: layouts, pictures, sounds.
#pragma once

namespace Assets {

// Finds a file by a path such as "prefabs/Popup/MessagePopup.xml". Nothing if it doesn't exist, or if the
// path leads out of the folder.
std::optional<std::filesystem::path> Find(std::string_view path);

// Adds a folder that is searched before the others. Tests use it for their own assets.
void AddFolder(std::filesystem::path folder);

}  // namespace Assets
