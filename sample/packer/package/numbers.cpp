#include "sample/packer/package/numbers.h"

#include "platform/files/files.h"
#include "sample/records/numbers.h"

namespace StoryPacker {
namespace {

namespace Numbers = Sample::Numbers;
using Chapters = std::map<std::string, std::int64_t>;  // by their screenplays
using Stories = std::map<std::int64_t, Chapters>;

constexpr char NOTES[] = "numbers.json";  // below the target

struct Note : Json::Record {
    std::int64_t title = Needed("title"), story = Needed("story"), chapter = Needed("chapter");
    std::string screenplay = Needed("screenplay");
};

struct Numbered {
    std::string name;
    Entry entry;
    std::int64_t number;
    std::optional<std::int64_t> before;  // in the last run
};

// Two chapters may have one screenplay.
std::vector<std::string> NamesOf(const Story& story) {
    std::vector<std::string> names;
    for (const Chapter& chapter : story.chapters) {
        std::string name = chapter.screenplay;
        while (std::ranges::count(names, name) > 0) name += " ";
        names.push_back(std::move(name));
    }
    return names;
}

bool SharesChapter(const Story& story, const Chapters& before) {
    return std::ranges::any_of(NamesOf(story),
                               [&](const std::string& name) { return before.contains(name); });
}

std::vector<Numbered> Compare(const std::vector<Story>& now, Stories before) {
    std::vector<Numbered> stories;
    for (const Story& story : now) {
        Numbered& each = stories.emplace_back(story.name, story.entry, story.id);
        const auto there = before.find(story.id);
        if (there == before.end() || !SharesChapter(story, there->second)) continue;
        each.before = story.id;
        before.erase(there);
    }
    for (std::size_t i = 0; i < now.size(); ++i) {
        const auto isIt = [&](const auto& known) { return SharesChapter(now[i], known.second); };
        const auto other = stories[i].before ? before.end() : std::ranges::find_if(before, isIt);
        if (other != before.end()) stories[i].before = other->first;
    }
    return stories;
}

std::vector<Numbered> Compare(const Story& story, const Chapters& before) {
    std::vector<Numbered> chapters;
    for (const std::string& name : NamesOf(story)) {
        const Chapter& chapter = story.chapters[chapters.size()];
        Numbered& each = chapters.emplace_back(chapter.screenplay, chapter.entry, chapter.id);
        if (const auto known = before.find(name); known != before.end()) each.before = known->second;
    }
    return chapters;
}

// `kind`: "chapters". `numberAt` gives the number of a place, from 1.
std::optional<Mistake> FindShift(const std::filesystem::path& file, std::string_view kind,
                                 const std::vector<Numbered>& list,
                                 const std::function<std::int64_t(int place)>& numberAt) {
    const auto hasMoved = [](const Numbered& each) {
        return !each.entry.isNumbered && each.before && *each.before != each.number;
    };
    if (std::ranges::none_of(list, hasMoved)) return std::nullopt;
    std::set<std::int64_t> taken;
    for (const Numbered& each : list)
        if (each.before || each.entry.isNumbered) taken.insert(each.before.value_or(each.number));
    int line = 0;
    std::vector<std::string> wanted;
    for (const Numbered& each : list) {
        if (each.entry.isNumbered) continue;
        std::int64_t number = each.before.value_or(each.number);
        for (int place = 1; !each.before && !taken.insert(number).second; ++place) number = numberAt(place);
        if (number == each.number) continue;
        if (wanted.empty()) line = each.entry.line;
        wanted.push_back(fmt::format("{} for {}", number, each.name));
    }
    return Mistake{file, line,
                   fmt::format("from here on the {} have other numbers than before, and readers would lose "
                               "what they have bought and read. With these as \"id\" they keep it: {}",
                               kind, fmt::join(wanted, ", "))};
}

void Check(const Title& title, const Stories& before, Mistakes& mistakes) {
    const auto inTitle = [&](int place) { return title.id * Numbers::kInTitle + place; };
    if (auto shift = FindShift(title.source, "stories", Compare(title.stories, before), inTitle)) {
        mistakes.insert(std::move(*shift));
        return;  // their chapters' numbers follow
    }
    for (const Story& story : title.stories) {
        const auto known = before.find(story.id);
        if (known == before.end()) continue;
        const auto inStory = [&](int place) { return Numbers::OfChapter(static_cast<int>(story.id), place); };
        if (auto shift = FindShift(title.source, "chapters", Compare(story, known->second), inStory))
            mistakes.insert(std::move(*shift));
    }
}

std::map<std::int64_t, Stories> ReadNotes(const std::filesystem::path& file) {
    std::map<std::int64_t, Stories> notes;
    const auto text = Files::Read(file);
    const Json::Tree known = text ? Json::Parse(*text) : nullptr;
    if (!known) return notes;
    for (const Note& note : Json::To<std::vector<Note>>(*known))
        notes[note.title][note.story][note.screenplay] = note.chapter;
    return notes;
}

}  // namespace

void KeepNumbers(const std::vector<Title>& titles, Plan& plan) {
    const auto before = ReadNotes(plan.target / NOTES);
    Json::Array notes;
    for (const Title& title : titles) {
        if (const auto known = before.find(title.id); known != before.end())
            Check(title, known->second, plan.mistakes);
        for (const Story& story : title.stories) {
            const auto names = NamesOf(story);
            for (std::size_t i = 0; i < names.size(); ++i)
                notes.push_back({{"title", title.id},
                                 {"story", story.id},
                                 {"chapter", story.chapters[i].id},
                                 {"screenplay", names[i]}});
        }
    }
    plan.AddText(NOTES, serialize(notes));
}

}  // namespace StoryPacker
