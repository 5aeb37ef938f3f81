// Where the files that come with the program are: layouts, pictures, sounds.
#pragma once

namespace Assets {

// The file of a path like "prefabs/Popup/MessagePopup.xml"; nothing where there is none, or where the path
// would leave the folder.
std::optional<std::filesystem::path> Find(std::string_view path);

// Looked in before the program's own: tests bring assets of theirs.
void AddFolder(std::filesystem::path folder);

}  // namespace Assets
