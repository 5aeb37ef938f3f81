// The files that the server hands out as they are: stories, pictures, sounds, and pages for the web view.
#pragma once

namespace Sample::Handout {

// `topic` is the address's "tf": of pages about many topics it names the one. None where nothing is there.
std::optional<std::string> Read(const std::filesystem::path& content, const std::string& path,
                                const std::string& topic);

}  // namespace Sample::Handout
