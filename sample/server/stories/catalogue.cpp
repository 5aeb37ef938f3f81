#include "sample/server/stories/catalogue.h"

#include "platform/files/files.h"
#include "platform/log.h"
#include "sample/content.h"

namespace Sample {

void Merge(const Json::Object& from, Json::Object& into) {
    for (const auto& [key, value] : from) {
        Json::Value& there = into[key];
        if (value.is_object() && there.is_object())
            Merge(value.get_object(), there.get_object());
        else if (value.is_array() && there.is_array())
            there.get_array().insert(there.get_array().end(), value.get_array().begin(),
                                     value.get_array().end());
        else
            there = value;
    }
}

Catalogue::Catalogue(const std::filesystem::path& source) {
    for (const auto& file : ContentFiles(source)) {
        // Not Json::Parse: what is merged would stay in that text's memory.
        boost::json::error_code error;
        const Json::Value content = boost::json::parse(Files::Read(file).value_or(""), error);
        if (!error && content.is_object())
            Merge(content.get_object(), content_.get_object());
        else
            Log::Error("sample server: {} can't be read", file.string());
    }
    titles_ = Read<std::vector<Title>>("titles");
    std::sort(titles_.begin(), titles_.end(), [](const Title& a, const Title& b) { return a.id < b.id; });
}

void Catalogue::Complain(const std::string& error) { Log::Error("sample server: {}", error); }

std::vector<FeedBlock> Catalogue::Feed(std::string_view tab) const {
    const Json::Value* feeds = content_.get_object().if_contains("feeds");
    std::vector<FeedBlock> feed;
    if (!feeds) return feed;
    Json::Reader reader(*feeds, "feeds");
    reader.Optional(tab).Into(feed);
    if (!reader.Ok()) Complain(reader.Error());
    std::stable_sort(feed.begin(), feed.end(),
                     [](const FeedBlock& a, const FeedBlock& b) { return a.sort < b.sort; });
    return feed;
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

std::optional<Place> Catalogue::FindChapter(int id) const {
    return Find([id](const Story&, const Chapter& chapter) { return chapter.id == id; });
}

}  // namespace Sample
