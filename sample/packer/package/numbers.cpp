/*
 * Finds out whether stories or chapters would get other numbers than in the last run, and notes
 * the numbers for the next one. For each title, KeepNumbers passes the earlier notes to Check,
 * which recognizes stories by their chapters and chapters by their screenplays, and lets FindShift
 * word a mistake with the ids that would undo the shift. NotesOf then makes the new notes. It puts
 * those of chapters that are gone first, and Check relies on that order when it reads them again.
 */
#include "sample/packer/package/numbers.h"

#include "platform/files/files.h"
#include "sample/records/numbers.h"

namespace StoryPacker {
namespace {

namespace Numbers = Sample::Numbers;
using Chapters = std::map<std::string, std::int64_t>;  // by their screenplays
using Stories = std::map<std::int64_t, Chapters>;
using Gone = std::set<std::int64_t>;  // numbers of what was taken away

constexpr char NOTES[] = "numbers.json";  // below the target

// One chapter with the numbers of its story and title. A story has no note of its own, so it is
// known through the notes of its chapters.
struct Note : Json::Record {
    std::int64_t title = Needed("title"), story = Needed("story"), chapter = Needed("chapter");
    std::string screenplay = Needed("screenplay");
    bool isGone = Optional("gone");
};
using Notes = std::vector<Note>;

// A story or a chapter.
struct Numbered {
    std::string name;
    Entry entry;
    std::int64_t number;
    // The number in the earlier notes, or empty if it wasn't found there.
    std::optional<std::int64_t> before;
};

// Two chapters may have one screenplay.
std::vector<std::string> NamesOf(const Story& story) {
    std::vector<std::string> names;
    for (const Chapter& chapter : story.chapters) {
        // Repeated screenplays get spaces at the end to make the names unique: "a", "a", "a"
        // become "a", "a " and "a  ". The chapters' order decides which one gets which name.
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

// Matches in two passes. First, a story that still has its number and shares a chapter with the
// known one keeps it, and that one is taken out of `before`, which is a copy for this reason. Then
// the others look for a shared chapter among the rest. If a new story takes number 1 and pushes
// the old one to 2, the first pass matches neither, and the second finds 1 for the old one.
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
        // NamesOf keeps the order of the chapters, so the count of those done so far is the index
        // of this one.
        const Chapter& chapter = story.chapters[chapters.size()];
        Numbered& each = chapters.emplace_back(chapter.screenplay, chapter.entry, chapter.id);
        if (const auto known = before.find(name); known != before.end()) each.before = known->second;
    }
    return chapters;
}

// `kind`: "chapters". `numberAt` gives the number of a place, from 1.
std::optional<Mistake> FindShift(const std::filesystem::path& file, std::string_view kind,
                                 const std::vector<Numbered>& list, const Gone& gone,
                                 const std::function<std::int64_t(int place)>& numberAt) {
    // An entry is wrong if it was known by another number, or if it is new and would inherit the
    // number of something that is gone. An author's own "id" is accepted.
    const auto isAnothers = [&gone](const Numbered& each) {
        return !each.entry.isNumbered &&
               (each.before ? *each.before != each.number : gone.contains(each.number));
    };
    if (std::ranges::none_of(list, isAnothers)) return std::nullopt;
    std::set<std::int64_t> taken = gone;
    for (const Numbered& each : list)
        if (each.before || each.entry.isNumbered) taken.insert(each.before.value_or(each.number));
    int line = 0;
    std::vector<std::string> wanted;
    for (const Numbered& each : list) {
        if (each.entry.isNumbered) continue;
        std::int64_t number = each.before.value_or(each.number);
        // A known entry goes back to its earlier number. A new one keeps its number if that is
        // free, or else takes the first free place; the insertion also reserves it for the entries
        // that follow. If it has place 2 and places 1 and 2 are taken, it gets the number of place
        // 3.
        for (int place = 1; !each.before && !taken.insert(number).second; ++place) number = numberAt(place);
        if (number == each.number) continue;
        if (wanted.empty()) line = each.entry.line;
        wanted.push_back(fmt::format("{} for {}", number, each.name));
    }
    return Mistake{
        file, line,
        fmt::format("from here on numbers would belong to other {} than before, and with them what "
                    "readers have bought and read. It stays in place with these as \"id\": {}. Where nobody "
                    "has read them yet, delete {} from the folder of what was packed",
                    kind, fmt::join(wanted, ", "), NOTES)};
}

void Check(const Title& title, const Notes& notes, Mistakes& mistakes) {
    Stories all;
    Stories stories;  // known by the chapters that they have, unless they have gone with all of them
    Gone goneChapters, goneStories;
    for (const Note& note : notes) {  // first those that are gone
        if (note.isGone) {
            goneChapters.insert(note.chapter);
            goneStories.insert(note.story);
        } else if (goneStories.erase(note.story) > 0) {
            stories[note.story].clear();
        }
        all[note.story][note.screenplay] = stories[note.story][note.screenplay] = note.chapter;
    }
    const auto inTitle = [&](int place) { return title.id * Numbers::kInTitle + place; };
    if (auto shift =
            FindShift(title.source, "stories", Compare(title.stories, stories), goneStories, inTitle)) {
        mistakes.insert(std::move(*shift));
        return;  // their chapters' numbers follow
    }
    for (const Story& story : title.stories) {
        const auto inStory = [&](int place) { return Numbers::OfChapter(static_cast<int>(story.id), place); };
        // Compares with `all`, so that a chapter that comes back is recognized and gets its old
        // number again.
        if (auto shift =
                FindShift(title.source, "chapters", Compare(story, all[story.id]), goneChapters, inStory))
            mistakes.insert(std::move(*shift));
    }
}

Notes NotesOf(const Title& title, const Notes& before) {
    Notes notes;
    for (const Story& story : title.stories) {
        const auto names = NamesOf(story);
        for (std::size_t i = 0; i < names.size(); ++i) {
            Note& note = notes.emplace_back();
            std::tie(note.title, note.story, note.chapter) =
                std::tie(title.id, story.id, story.chapters[i].id);
            note.screenplay = names[i];
        }
    }
    for (Note note : before) {
        // The number is in use, so the note made above replaces the old one.
        if (std::ranges::count(notes, note.chapter, &Note::chapter) > 0) continue;
        note.isGone = true;
        notes.insert(notes.begin(), note);  // what is there counts more
    }
    return notes;
}

Notes ReadNotes(const std::filesystem::path& file) {
    const auto text = Files::Read(file);
    // Without a file there are no notes, and so the first run finds no shift.
    const Json::Tree notes = text ? Json::Parse(*text) : nullptr;
    return notes ? Json::To<Notes>(*notes) : Notes();
}

}  // namespace

void KeepNumbers(const std::vector<Title>& titles, Plan& plan) {
    const Notes known = ReadNotes(plan.target / NOTES);
    Json::Array text;
    for (const Title& title : titles) {
        Notes before;
        std::ranges::copy_if(known, std::back_inserter(before),
                             [&](const Note& note) { return note.title == title.id; });
        Check(title, before, plan.mistakes);
        for (const Note& note : NotesOf(title, before))
            text.push_back({{"title", note.title},
                            {"story", note.story},
                            {"chapter", note.chapter},
                            {"screenplay", note.screenplay},
                            {"gone", note.isGone}});
    }
    plan.AddText(NOTES, serialize(text));
}

}  // namespace StoryPacker
