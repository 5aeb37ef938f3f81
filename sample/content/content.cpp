/*
 * Merges JSON files into one object and can tell for a part of it which file and line it came
 * from. The constructor joins the files in order and keeps those that took part in files_.
 * FindSpots() reads these again in that same order, walks each beside the merged content and fills
 * spots_, which SpotOf() and Explain() look things up in. The keys of spots_ are addresses inside
 * all_, so all_ must not change once the table is filled.
 */
#include "sample/content/content.h"

#include "sample/content/lines.h"
#include "sample/content/text.h"
#include "sample/content/titles.h"

namespace Sample {
namespace {

namespace fs = std::filesystem;

// In the order of their paths. A file's name gives that file alone.
std::vector<fs::path> FilesBelow(const fs::path& source, Mistakes& mistakes) {
    if (!fs::is_directory(source)) return {source};
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(source)) {
        // The extension of "a.json.txt" is ".txt", so such a file fails this test and is only
        // reported below.
        if (entry.path().extension() == ".json") files.push_back(entry.path());
        // Some editors add theirs, and some systems don't show it.
        if (entry.path().filename().string().ends_with(".json.txt"))
            mistakes.insert({entry.path(), 1, "nobody reads this file: its name must end in .json"});
    }
    // The iterator promises no order. Sorting makes the merged lists, and which of two clashing
    // files counts as the earlier, the same everywhere.
    std::sort(files.begin(), files.end());
    return files;
}

// Finds in the merged content again what stood in one file.
class Finder {
public:
    using Find = std::function<void(const void* part, int line)>;

    // Follows one file's lines and the merged content side by side. An object is reported twice,
    // as a value and as the object in it, because these are different addresses and a reader may
    // ask for either. Outside of lists, members that this file doesn't have are passed over.
    void Walk(const Lines& lines, const Json::Value& merged, const Find& find) {
        find(&merged, lines.line);
        if (const Json::Object* object = merged.if_object()) {
            find(object, lines.line);
            for (const auto& [key, value] : *object) {
                const auto member = lines.members.find(std::string_view(key));
                if (member != lines.members.end())
                    Walk(member->second, value, find);
                else if (isInList_)  // all of it comes from this file, or follows from what does
                    find(&value, lines.line);
            }
        } else if (const Json::Array* list = merged.if_array()) {
            // Put back afterwards, so that members beside the list aren't taken for its content.
            const bool wasInList = std::exchange(isInList_, true);
            // Counts the elements of this list that are assigned already. If the first file has
            // two and the second three, the second gets the indexes 2, 3 and 4. So one Finder must
            // walk all files, in the order in which they were joined. The reference stays valid
            // while deeper lists add entries to the map.
            std::size_t& joined = joined_[list];
            for (const Lines& element : lines.elements)
                if (joined < list->size()) Walk(element, (*list)[joined++], find);
            isInList_ = wasInList;
        }
    }

private:
    std::unordered_map<const Json::Array*, std::size_t> joined_;  // elements of the files before
    bool isInList_ = false;
};

// What all files tell together. Another kind of value would wipe what the others say.
Json::Object Beginning() {
    const Json::Array none;
    Json::Object feeds;
    for (const std::string_view tab : kHomeTabs) feeds[tab] = none;
    return {{"titles", none}, {"offers", none},           {"pictures", none},
            {"films", none},  {"sounds", Json::Object()}, {"master", {{"m_title_layout", none}}},
            {"feeds", feeds}};
}

// The line of a value; 0 where the file hasn't it.
int LineOf(const fs::path& file, const Keys& keys) {
    // Both collections of mistakes are dropped, because only the line matters here. A file that
    // can't be read counts as empty.
    Mistakes others;
    std::vector<LineMistake> wrong;
    const Lines lines = ReadLines(ReadText(file, others).value_or(""), wrong);
    const Lines* at = &lines;
    for (const std::string_view key : keys) {
        const auto member = at->members.find(key);
        if (member == at->members.end()) return 0;
        at = &member->second;
    }
    return at->line;
}

// `keys` lead to a value that can't stand beside `there`.
Mistake ClashIn(const fs::path& file, const std::vector<fs::path>& before, const Keys& keys,
                const Json::Value& there) {
    // A list or an object is described by its kind, a plain value by itself, such as "cid" is 1000
    // already. The first earlier file with these keys is added; there is none if the value comes
    // from Beginning(). `keys` must not be empty.
    std::string what = there.is_structured()
                           ? fmt::format("\"{}\" must be {}", keys.back(), KindOf(there))
                           : fmt::format("\"{}\" is {} already", keys.back(), serialize(there));
    const auto hasIt = [&](const fs::path& other) { return LineOf(other, keys) > 0; };
    if (const auto other = std::ranges::find_if(before, hasIt); other != before.end())
        what += fmt::format(", as in {}:{}", other->string(), LineOf(*other, keys));
    return {file, LineOf(file, keys), std::move(what)};
}

// The first direct member or element that isn't an object; null if there is none, and for a plain
// value, too.
const Json::Value* OtherThanObject(const Json::Value& parts) {
    if (const Json::Object* object = parts.if_object())
        for (const auto& [key, value] : *object)
            if (!value.is_object()) return &value;
    if (const Json::Array* list = parts.if_array())
        for (const Json::Value& value : *list)
            if (!value.is_object()) return &value;
    return nullptr;
}

// Compares addresses, not contents, and so turns a bare address into a value that can be examined.
// The address of an object inside a value isn't found, and neither is null.
const Json::Value* Find(const void* part, const Json::Value& in) {
    const Json::Value* found = &in == part ? &in : nullptr;
    if (const Json::Object* object = in.if_object())
        for (const auto& [key, value] : *object) found = found ? found : Find(part, value);
    if (const Json::Array* list = in.if_array())
        for (const Json::Value& value : *list) found = found ? found : Find(part, value);
    return found;
}

}  // namespace

Content::Content(fs::path source, Mistakes& mistakes) : source_(std::move(source)), all_(Beginning()) {
    for (const auto& file : FilesBelow(source_, mistakes)) {
        // Not Json::Parse: what is merged would stay in that text's memory.
        boost::json::error_code error;
        const auto text = ReadText(file, mistakes);
        if (!text) continue;
        // A text that can't be parsed gives null, so it takes the same path as a list or a number:
        // past the join, to the mistakes below.
        const Json::Value content = boost::json::parse(*text, error);
        if (content.is_object()) {
            Join(content.get_object(), all_.get_object(), [&](const Keys& keys, const Json::Value& there) {
                mistakes.insert(ClashIn(file, files_, keys, there));
            });
            // Added only after the join, so that ClashIn() searches just the files before this
            // one.
            files_.push_back(file);
            continue;
        }
        std::vector<LineMistake> wrong;
        ReadLines(*text, wrong);
        // The text has no mistake of its own, but holds something other than an object, such as a
        // list.
        if (wrong.empty()) wrong.push_back({1, "the file must begin with {"});
        for (LineMistake& mistake : wrong) mistakes.insert({file, mistake.line, std::move(mistake.what)});
    }
    // Needs the content of all files, so it comes after the last join.
    CompleteTitles(all_.get_object());
}

Mistakes Content::FindSpots() const {
    spots_ = {{nullptr, {source_, 0}}};
    Finder finder;
    Mistakes mistakes;
    for (const auto& file : files_) {
        std::vector<LineMistake> wrong;
        const Lines lines = ReadLines(ReadText(file, mistakes).value_or(""), wrong);
        for (LineMistake& mistake : wrong) mistakes.insert({file, mistake.line, std::move(mistake.what)});
        finder.Walk(lines, all_, [&](const void* part, int line) {
            // The first file to mention a part keeps it. An object that several files add to is
            // therefore placed in the earliest of them.
            spots_.try_emplace(part, Spot{file, line});
        });
    }
    return mistakes;
}

Mistakes Content::RepeatedKeys() const { return FindSpots(); }

const Content::Spot& Content::SpotOf(const void* part) const {
    if (spots_.empty()) FindSpots();
    const auto found = spots_.find(part);
    return found == spots_.end() ? spots_.at(nullptr) : found->second;
}

// A reader of records knows no lists of objects that stand under names, nor which part of a list it has met.
Mistake Content::Explain(const Json::Value& from, const Json::Witness::Misfit& misfit) const {
    const Json::Value* part = Find(misfit.part, from);
    // The message begins with the key: "titles isn't a list" gives "titles".
    const std::string key = misfit.what.substr(0, misfit.what.find(' '));
    // Not a value inside `from`, but perhaps the address of an object, which the table knows as
    // well. Without any part, the mistake is placed at `from`.
    if (!part) return MistakeAt(misfit.part ? misfit.part : &from, misfit.what);
    if (part->is_array() && misfit.what.ends_with("isn't a list"))
        return MistakeAt(part, fmt::format("{} must be {}", key, KindOf(Json::Object())));
    // Points at the member that is wrong instead of the list or object around it, which may begin
    // many lines earlier.
    if (misfit.what.ends_with("isn't an object"))
        if (const Json::Value* other = OtherThanObject(*part))
            return MistakeAt(other, fmt::format("each part of {} is {}", key, KindOf(Json::Object())));
    return MistakeAt(part, misfit.what);
}

Mistake Content::MistakeAt(const void* part, std::string what) const {
    const Spot& spot = SpotOf(part);
    return {spot.file, spot.line, std::move(what)};
}

}  // namespace Sample
