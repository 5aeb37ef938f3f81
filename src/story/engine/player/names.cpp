#include "story/engine/player/names.h"

#include "story/model/units/acts.h"
#include "story/model/utf.h"

namespace ScriptEngine {
namespace {

// In bytes. A small file could fill the memory if its names had any length.
constexpr std::size_t LONGEST_NAME = 200;
constexpr std::string_view LONGEST_MARK = "[USER_FIRST_NAME]";

std::string Shortened(std::string name) {
    if (name.size() <= LONGEST_NAME) return name;
    std::size_t end = LONGEST_NAME;
    while (end > 0 && (name[end] & 0xC0) == 0x80) --end;  // between two characters
    return name.substr(0, end);
}

// Where the letters of a text have gone, counted in UTF-16 as colours are.
class Places {
public:
    // The next `kept` letters stay. Behind them a name took the place of a mark.
    void Replace(std::string_view kept, std::string_view mark, std::string_view name) {
        const std::int64_t start = oldEnd_ + Length(kept);
        newEnd_ += Length(kept) + Length(name);
        oldEnd_ = start + Length(mark);
        marks_.push_back({start, oldEnd_, newEnd_});
    }

    int Of(int place) const {
        const auto startsBefore = [](const Mark& mark, int end) { return mark.start < end; };
        const auto next = std::lower_bound(marks_.begin(), marks_.end(), place, startsBefore);
        if (next == marks_.begin()) return place;
        const Mark& mark = *std::prev(next);
        const std::int64_t moved = mark.newEnd + std::max<std::int64_t>(place - mark.end, 0);
        return static_cast<int>(std::min<std::int64_t>(moved, std::numeric_limits<int>::max()));
    }

private:
    struct Mark {
        std::int64_t start;
        std::int64_t end;
        std::int64_t newEnd;  // of the name
    };

    static std::int64_t Length(std::string_view text) { return static_cast<std::int64_t>(Utf16Length(text)); }

    std::vector<Mark> marks_;
    std::int64_t oldEnd_ = 0;
    std::int64_t newEnd_ = 0;
};

class Names {
public:
    Names(const StoryBody& story, const std::string& firstName, const std::string& lastName) {
        names_["[USER_FIRST_NAME]"] = Shortened(firstName);
        names_["[USER_LAST_NAME]"] = Shortened(lastName);
        // A speaker's name may hold the marks of the reader and of the speakers who come later.
        for (auto speaker = story.Speakers.rbegin(); speaker != story.Speakers.rend(); ++speaker) {
            std::string name = speaker->second.Name.value_or("");
            Replace(name);
            names_[fmt::format("[{}]", speaker->first)] = Shortened(std::move(name));
        }
        names_["[31]"] = "";  // the speaker without a name
    }

    void ReplaceUnitNames(Unit& unit) const {
        if (auto* text = unit.As<ArticleText>()) {
            if (text->Speaker) Replace(*text->Speaker);
            if (text->Message) ReplaceInMessage(*text);
        }
        auto* choice = unit.As<ArticleChoice>();
        if (choice && choice->Text) Replace(*choice->Text);
        for (const auto& child : unit.Units) ReplaceUnitNames(*child);
    }

private:
    using Table = std::map<std::string, std::string, std::less<>>;

    // Colours behind a mark move with the text.
    void ReplaceInMessage(ArticleText& text) const {
        const auto colors = text.SearchUnits<ActTextColor>();
        Places places;
        Replace(*text.Message, colors.empty() ? nullptr : &places);
        for (const auto& color : colors) {
            color->From = places.Of(color->From);
            color->To = places.Of(color->To);
        }
    }

    void Replace(std::string& text, Places* places = nullptr) const {
        std::string replaced;
        std::size_t done = 0;
        for (std::size_t place = text.find('['); place != std::string::npos; place = text.find('[', place)) {
            const Table::value_type* name = NameAt(text, place);
            if (!name) {
                ++place;
                continue;
            }
            const std::string_view kept = std::string_view(text).substr(done, place - done);
            if (places) places->Replace(kept, name->first, name->second);
            replaced.append(kept).append(name->second);
            done = place += name->first.size();
        }
        if (done > 0) text = replaced.append(text, done);
    }

    // The mark that stands there with its name; null when there is none.
    const Table::value_type* NameAt(std::string_view text, std::size_t place) const {
        const std::string_view start = text.substr(place, LONGEST_MARK.size());
        const auto found = names_.find(start.substr(0, start.find(']') + 1));
        return found == names_.end() ? nullptr : &*found;
    }

    Table names_;  // by their marks
};

}  // namespace

void ReplaceNames(StoryBody& story, const std::string& firstName, const std::string& lastName) {
    const Names names(story, firstName, lastName);
    for (const auto& [number, sheet] : story.Sheets) names.ReplaceUnitNames(*sheet);
}

}  // namespace ScriptEngine
