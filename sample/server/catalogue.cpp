#include "sample/server/catalogue.h"

#include "platform/files/files.h"
#include "platform/log.h"

namespace Sample {

Catalogue::Catalogue(const std::filesystem::path& file) {
    const Json::Tree content = Json::Parse(Files::Read(file).value_or(""));
    if (!content) {
        Log::Error("sample server: {} can't be read", file.string());
        return;
    }
    Json::Reader reader(*content, "catalogue");
    reader.Needed("titles").Into(titles_);
    reader.Nullable("feed").Into(feed_);
    if (!reader.Ok()) Log::Error("sample server: {}", reader.Error());
}

template <class Test>
std::optional<Place> Catalogue::Find(Test test) const {
    for (const Title& title : titles_) {
        for (const Story& story : title.stories) {
            for (std::size_t i = 0; i < story.chapters.size(); ++i) {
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

}  // namespace Sample
