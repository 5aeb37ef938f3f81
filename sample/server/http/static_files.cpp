#include "sample/server/http/static_files.h"

#include "core/net/encrypt_utility.h"
#include "platform/files/files.h"
#include "sample/server/stories/scripts.h"

namespace {

// Every title uses the app's own music and sound effects: "/dlc/common/1.0.0/1/evening.ogg".
std::optional<std::string> ReadSound(const std::filesystem::path& path) {
    for (const char* folder : {"BGM", "SE"}) {
        if (auto bytes = Files::Read(std::filesystem::path(SAMPLE_SOUNDS) / folder / path.filename()))
            return bytes;
    }
    return std::nullopt;
}

// Returns the first web page that exists: that of the topic, that of the path, or common.html. For
// "/webview/news_topics.php", the page of the path is pages/news_topics.html. head.html is put before each
// page, because all need its script.
std::optional<std::string> ReadPage(const std::filesystem::path& path, const std::string& topic) {
    const std::filesystem::path pages = SAMPLE_PAGES;
    const std::string head = Files::Read(pages / "head.html").value_or("");
    for (const std::string& each :
         {EncryptUtility::Decode(topic).value_or(""), path.stem().string(), std::string("common")}) {
        const auto file = Files::ResolveInside(pages, each + ".html");
        if (const auto page = file ? Files::Read(*file) : std::nullopt) return head + *page;
    }
    return std::nullopt;
}

}  // namespace

namespace Sample::StaticFiles {

std::optional<std::string> Read(const std::filesystem::path& content, const std::string& path,
                                const std::string& topic) {
    if (IsPage(path)) return ReadPage(path, topic);
    const auto file = Files::ResolveInside(content, path.substr(1));
    auto bytes = file ? Files::Read(*file) : std::nullopt;
    if (!bytes && file) bytes = Files::Read(Scripts::FileOf(*file));
    return bytes || !path.starts_with("/dlc/common/") ? bytes : ReadSound(path);
}

}  // namespace Sample::StaticFiles
