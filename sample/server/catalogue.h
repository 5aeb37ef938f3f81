// The stories that the server offers, and all other data from the content files.
#pragma once

#include "core/json/record.h"
#include "sample/records/feed.h"
#include "sample/records/title.h"

namespace Sample {

// A chapter with its story and title. If only the story matters, it is the story's first chapter.
struct StoryPosition {
    const Title* title;
    const Story* story;
    std::size_t chapterIndex;

    const Chapter& GetChapter() const { return story->chapters[chapterIndex]; }
    const Chapter* NextChapter() const {
        return chapterIndex + 1 < story->chapters.size() ? &story->chapters[chapterIndex + 1] : nullptr;
    }
    // Call it only if there is a next chapter.
    StoryPosition NextPosition() const { return {title, story, chapterIndex + 1}; }
    std::vector<StoryPosition> Chapters() const;
};

class Catalogue {
public:
    explicit Catalogue(const std::filesystem::path& package);  // the folder that the packer has written

    const std::vector<Title>& Titles() const { return titles_; }
    std::vector<FeedBlock> Feed(std::string_view tab = "free") const;  // blocks of a tab of the home screen
    std::optional<StoryPosition> FindStory(int id) const;
    std::optional<StoryPosition> FindScenario(int id) const;  // the chapter with this scenarioId
    std::optional<StoryPosition> FindChapter(int id) const;

    // Returns a part of the content files as a record: catalogue.Read<Packs>("shop"). It is empty if the part
    // is missing. Each part is parsed only once, because every call needs some.
    template <class T>
    const T& Read(std::string_view name) const {
        static const char type{};  // its address is different for each T
        std::shared_ptr<const void>& known = parsedParts_[{&type, std::string(name)}];
        if (!known) known = std::make_shared<const T>(ParsePart<T>(content_, name));
        return *static_cast<const T*>(known.get());
    }

private:
    // Logs what is invalid. From a list of records, only the invalid ones are left out.
    template <class T>
    static T ParsePart(const Json::Value& from, std::string_view name) {
        T taken{};
        const Json::Value* value = from.get_object().if_contains(name);
        if constexpr (requires { requires Json::IsRecord<typename T::value_type>; }) {
            if (value && value->is_array())
                for (const Json::Value& element : value->get_array()) {
                    Json::Reader reader(element, name);
                    const Json::Record::ScopedReader source(&reader);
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
    mutable std::map<std::pair<const char*, std::string>, std::shared_ptr<const void>> parsedParts_;
};

}  // namespace Sample
