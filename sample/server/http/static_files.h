// The files that the server hands out: stories, pictures and sounds as they are, and pages for the web view,
// each after head.html.
#pragma once

namespace Sample::StaticFiles {

inline bool IsPage(std::string_view path) { return path.starts_with("/webview/"); }

// `topic` is the address's "tf": of pages about many topics it names the one. None where nothing is there.
std::optional<std::string> Read(const std::filesystem::path& content, const std::string& path,
                                const std::string& topic);

}  // namespace Sample::StaticFiles
