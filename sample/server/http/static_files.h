// Reads the files that the server sends: stories, pictures, sounds, and web pages.
#pragma once

namespace Sample::StaticFiles {

inline bool IsPage(std::string_view path) { return path.starts_with("/webview/"); }

// Returns nothing if there is no such file. `topic` is the address's parameter "tf", which selects one of
// several pages with the same path.
std::optional<std::string> Read(const std::filesystem::path& content, const std::string& path,
                                const std::string& topic);

}  // namespace Sample::StaticFiles
