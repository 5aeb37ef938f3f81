/*
 * Merges the content files into one tree and builds from it the sorted list of titles that the
 * server offers. The constructor drops what can't be offered and moves special endings behind the
 * other chapters, which LastChapter and SpecialEnding rely on. The lookups then scan that list and
 * return a Place, which points into it. The list must therefore stay unchanged once the
 * constructor is done, and a Place must not outlive its catalogue.
 */
#include "sample/server/stories/catalogue.h"

#include "platform/log.h"
#include "sample/content/content.h"
#include "sample/content/merge.h"
#include "sample/server/stories/scripts.h"

namespace {

bool IsForAll(const Sample::Chapter& chapter) { return chapter.love == 0; }

}  // namespace

namespace Sample {

// Includes special endings, which the constructor has put last.
std::vector<Place> Place::Chapters() const {
    std::vector<Place> places;
    for (std::size_t i = 0; i < story->chapters.size(); ++i) places.push_back({title, story, i});
    return places;
}

Catalogue::Catalogue(const std::filesystem::path& source, const std::filesystem::path& package) {
    Mistakes mistakes;
    for (const ContentFile& file : ReadContent(source, mistakes))
        Merge(file.content.get_object(), content_.get_object());
    for (const Mistake& mistake : mistakes) Log::Error("sample server: {}", mistake.Line());
    titles_ = Take<std::vector<Title>>(content_, "titles");
    const auto isEmpty = [](const Story& story) { return story.chapters.empty(); };
    // One story without chapters removes its whole title. SpecialEnding calls back() on the list
    // of chapters, which must not be empty.
    std::erase_if(titles_, [&](const Title& title) { return std::ranges::any_of(title.stories, isEmpty); });
    // A story that goes on after its special ending has its new chapters at the end of the list, too.
    for (Title& title : titles_)
        for (Story& story : title.stories) std::ranges::stable_partition(story.chapters, IsForAll);
    std::sort(titles_.begin(), titles_.end(), [](const Title& a, const Title& b) { return a.id < b.id; });
    // Without this folder nothing has been packed, and the check for each chapter's file would
    // empty the catalogue.
    if (std::filesystem::exists(package / "contents")) LeaveOutUnpacked(package);
}

// Nobody could read what the packer has refused, and nobody should pay for it.
void Catalogue::LeaveOutUnpacked(const std::filesystem::path& package) {
    for (Title& title : titles_) {
        for (Story& story : title.stories)
            std::erase_if(story.chapters, [&](const Chapter& chapter) {
                return !std::filesystem::exists(Scripts::FileIn(package, title, story, chapter));
            });
        // Goes from the inside out, because each step depends on what the one before has left. A
        // story with nothing but a special ending goes too, as LastChapter would find no chapter
        // to return.
        std::erase_if(title.stories,
                      [](const Story& story) { return std::ranges::none_of(story.chapters, IsForAll); });
    }
    std::erase_if(titles_, [](const Title& title) { return title.stories.empty(); });
}

std::vector<FeedBlock> Catalogue::Feed(std::string_view tab) const {
    const Json::Value feeds = Read<Json::Object>("feeds");
    auto feed = Take<std::vector<FeedBlock>>(feeds, tab);
    // Stable, so that blocks with the same number keep their order from the content files.
    std::stable_sort(feed.begin(), feed.end(),
                     [](const FeedBlock& a, const FeedBlock& b) { return a.sort < b.sort; });
    return feed;
}

template <class Test>
std::optional<Place> Catalogue::Find(Test test) const {
    for (const Title& title : titles_) {
        for (const Story& story : title.stories) {
            for (std::size_t i = 0; i < story.chapters.size(); ++i) {
                // The first match wins. FindStory ignores the chapter, so it ends up at index 0.
                if (test(story, story.chapters[i])) return Place{&title, &story, i};
            }
        }
    }
    return std::nullopt;
}

std::optional<Place> Catalogue::FindStory(int id) const {
    return Find([id](const Story& story, const Chapter&) { return story.id == id; });
}

std::optional<Place> Catalogue::FindScenario(int id) const {
    return Find([id](const Story&, const Chapter& chapter) { return chapter.scenario == id; });
}

std::optional<Place> Catalogue::FindChapter(int id) const {
    return Find([id](const Story&, const Chapter& chapter) { return chapter.id == id; });
}

}  // namespace Sample
