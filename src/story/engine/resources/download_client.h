// Files in the folder of the running story, into which the app downloads the story's scripts. Downloads
// nothing itself.
#pragma once

namespace ScriptEngine::DownloadClient {

const std::filesystem::path& RootDir();
void SetRootDir(std::filesystem::path folder);

// The path of a file in the folder. None if the name leads out of the folder.
std::optional<std::filesystem::path> GetPath(std::string_view name);
bool Exists(std::string_view name);
std::optional<std::string> LoadBytes(std::string_view name);
bool Save(std::string_view name, std::string_view bytes);
void Delete(std::string_view name);
// Files with this extension, such as "bytes". Ignores subfolders.
std::vector<std::filesystem::path> ListupFiles(std::string_view extension);

}  // namespace ScriptEngine::DownloadClient
