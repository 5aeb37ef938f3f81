/*
 * Loads the packed stories once and then answers lookups from memory. The constructor parses the
 * JSON, takes the titles out of it and puts them in order; Feed gets its blocks from the same
 * JSON. The three public searches differ only in the test that they pass to Find. Each
 * StoryPosition points into titles_, so it is valid only while the catalogue lives and its titles
 * stay in place.
 */
#include "sample/server/catalogue.h"

#include "platform/files/files.h"
#include "platform/log.h"

namespace Sample {

std::vector<StoryPosition> StoryPosition::Chapters() const {
    std::vector<StoryPosition> places;
    for (std::size_t i = 0; i < story->chapters.size(); ++i) places.push_back({title, story, i});
    return places;
}

Catalogue::Catalogue(const std::filesystem::path& package) {
    boost::system::error_code error;
    // With an error code, parse returns null for bad input and doesn't throw. content_ then stays
    // an empty object, which ParsePart needs, as it calls get_object without looking at the type.
    Json::Value content = boost::json::parse(Files::Read(package / "catalogue.json").value_or(""), error);
    if (content.is_object())
        content_ = std::move(content);
    else
        Log::Error("sample server: no stories in {}; build the target sample_content to pack them",
                   package.string());
    titles_ = ParsePart<std::vector<Title>>(content_, "titles");
    // In the files, new chapters may follow a special ending. Special endings come last here.
    for (Title& title : titles_)
        for (Story& story : title.stories)
            std::ranges::stable_partition(story.chapters,
                                          [](const Chapter& each) { return each.requiredLove == 0; });
    std::sort(titles_.begin(), titles_.end(), [](const Title& a, const Title& b) { return a.id < b.id; });
}

std::vector<FeedBlock> Catalogue::Feed(std::string_view tab) const {
    const Json::Value feeds = Read<Json::Object>("feeds");
    auto feed = ParsePart<std::vector<FeedBlock>>(feeds, tab);
    // Blocks with the same position keep their order from the file.
    std::stable_sort(feed.begin(), feed.end(),
                     [](const FeedBlock& a, const FeedBlock& b) { return a.position < b.position; });
    return feed;
}

template <class Test>
std::optional<StoryPosition> Catalogue::Find(Test test) const {
    for (const Title& title : titles_) {
        for (const Story& story : title.stories) {
            for (std::size_t i = 0; i < story.chapters.size(); ++i) {
                // FindStory ignores the chapter, so it gets index 0; a story without chapters is
                // never found.
                if (test(story, story.chapters[i])) return StoryPosition{&title, &story, i};
            }
        }
    }
    return std::nullopt;
}

std::optional<StoryPosition> Catalogue::FindStory(int id) const {
    return Find([id](const Story& story, const Chapter&) { return story.id == id; });
}

std::optional<StoryPosition> Catalogue::FindScenario(int id) const {
    return Find([id](const Story&, const Chapter& chapter) { return chapter.scenarioId == id; });
}

std::optional<StoryPosition> Catalogue::FindChapter(int id) const {
    return Find([id](const Story&, const Chapter& chapter) { return chapter.id == id; });
}

}  // namespace Sample
