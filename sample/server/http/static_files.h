// Reads the files that the server sends: stories, pictures, sounds, and web pages.
#pragma once

namespace Sample::StaticFiles {

inline bool IsPage(std::string_view path) { return path.starts_with("/webview/"); }

// Reads a file of the server. Nothing if there is none. `topic` is the address's parameter "tf", which
// selects one of several pages with the same path.
std::optional<std::string> Read(const std::filesystem::path& content, const std::string& path,
                                const std::string& topic);

}  // namespace Sample::StaticFiles
