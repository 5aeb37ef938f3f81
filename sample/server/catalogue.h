// The stories that the server offers, and what else the sample's content files say.
#pragma once

#include "core/json/record.h"
#include "sample/records/feed.h"
#include "sample/records/title.h"

namespace Sample {

// Where a story or a chapter stands.
struct StoryPosition {
    const Title* title;
    const Story* story;
    std::size_t chapter;  // in the story's list

    const Chapter& GetChapter() const { return story->chapters[chapter]; }
    const Chapter* Next() const {
        return chapter + 1 < story->chapters.size() ? &story->chapters[chapter + 1] : nullptr;
    }
    StoryPosition Following() const { return {title, story, chapter + 1}; }  // where there is a next one
    std::vector<StoryPosition> Chapters() const;                             // all of the story
};

class Catalogue {
public:
    explicit Catalogue(const std::filesystem::path& package);  // as the packer has left it

    const std::vector<Title>& Titles() const { return titles_; }
    std::vector<FeedBlock> Feed(std::string_view tab = "free") const;
    std::optional<StoryPosition> FindStory(int id) const;  // at its first chapter
    std::optional<StoryPosition> FindScenario(int id) const;
    std::optional<StoryPosition> FindChapter(int id) const;

    // What a feature's own files say, as a record: catalogue.Read<Packs>("shop"). Blank when there is none.
    // Every call asks for some, so each is read once.
    template <class T>
    const T& Read(std::string_view name) const {
        static const char type{};  // its address tells records apart
        std::shared_ptr<const void>& known = read_[{&type, std::string(name)}];
        if (!known) known = std::make_shared<const T>(Take<T>(content_, name));
        return *static_cast<const T*>(known.get());
    }

private:
    // The log names what can't be read. A record of a list costs the others nothing.
    template <class T>
    static T Take(const Json::Value& from, std::string_view name) {
        T taken{};
        const Json::Value* value = from.get_object().if_contains(name);
        if constexpr (requires { requires Json::IsRecord<typename T::value_type>; }) {
            if (value && value->is_array())
                for (const Json::Value& element : value->get_array()) {
                    Json::Reader reader(element, name);
                    const Json::Record::Source source(&reader);
                    typename T::value_type record{};
                    if (reader.Ok()) taken.push_back(std::move(record));
                }
        } else {
            Json::Reader(from, "content").Optional(name).Into(taken);
        }
        return taken;
    }

    template <class Test>
    std::optional<StoryPosition> Find(Test test) const;

    Json::Value content_ = Json::Object();
    std::vector<Title> titles_;
    mutable std::map<std::pair<const char*, std::string>, std::shared_ptr<const void>> read_;
};

}  // namespace Sample
