#include "story/engine/player/names.h"

#include "story/model/units/acts.h"
#include "story/model/utf.h"

namespace ScriptEngine {
namespace {

struct Mark {
    std::string text;
    std::string name;
};

// Colours count in letters: those behind a mark move with the text.
void MoveColors(const std::vector<std::shared_ptr<ActTextColor>>& colors, std::string_view before,
                const Mark& mark) {
    const int start = static_cast<int>(Utf16Length(before));
    const int end = start + static_cast<int>(mark.text.size());
    const int newEnd = start + static_cast<int>(Utf16Length(mark.name));
    for (const auto& color : colors) {
        for (int* place : {&color->From, &color->To}) {
            if (*place > start) *place = std::max(*place, end) + newEnd - end;
        }
    }
}

class Names {
public:
    Names(const StoryBody& story, const std::string& firstName, const std::string& lastName) {
        marks_.push_back({"[31]", ""});  // the speaker without a name
        for (const auto& [number, speaker] : story.Speakers)
            marks_.push_back({fmt::format("[{}]", number), speaker.Name.value_or("")});
        // The last ones: a speaker's name may be the reader's.
        marks_.push_back({"[USER_FIRST_NAME]", firstName});
        marks_.push_back({"[USER_LAST_NAME]", lastName});
    }

    void ReplaceUnitNames(Unit& unit) const {
        if (auto* text = unit.As<ArticleText>()) {
            Replace(text->Speaker);
            Replace(text->Message, text);
        }
        if (auto* choice = unit.As<ArticleChoice>()) Replace(choice->Text);
        for (const auto& child : unit.Units) ReplaceUnitNames(*child);
    }

private:
    void Replace(OptionalText& text, const Unit* colored = nullptr) const {
        if (!text || text->find('[') == std::string::npos) return;
        const auto colors =
            colored ? colored->SearchUnits<ActTextColor>() : std::vector<std::shared_ptr<ActTextColor>>();
        for (const Mark& mark : marks_) {
            for (std::size_t place = 0; (place = text->find(mark.text, place)) != std::string::npos;
                 place += mark.name.size()) {
                MoveColors(colors, std::string_view(*text).substr(0, place), mark);
                text->replace(place, mark.text.size(), mark.name);
            }
        }
    }

    std::vector<Mark> marks_;
};

}  // namespace

void ReplaceNames(StoryBody& story, const std::string& firstName, const std::string& lastName) {
    const Names names(story, firstName, lastName);
    for (const auto& [number, sheet] : story.Sheets) names.ReplaceUnitNames(*sheet);
}

}  // namespace ScriptEngine
