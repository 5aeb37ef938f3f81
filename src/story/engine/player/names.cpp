#include "story/engine/player/names.h"

#include "story/engine/player/name_placeholders.h"
#include "story/model/units/acts.h"
#include "story/model/utf.h"

namespace ScriptEngine {
namespace {

// Finds out where a position in a text is after placeholders were replaced. Positions are in UTF-16 units.
class MovedPositions {
public:
    // Records that `name` replaced `placeholder`, after the unchanged text `kept`.
    void Replace(std::string_view kept, std::string_view placeholder, std::string_view name) {
        const std::int64_t start = oldEnd_ + Length(kept);
        newEnd_ += Length(kept) + Length(name);
        oldEnd_ = start + Length(placeholder);
        replacements_.push_back({start, oldEnd_, newEnd_});
    }

    int Of(int place) const {
        const auto startsBefore = [](const Replacement& replacement, int end) {
            return replacement.start < end;
        };
        const auto next = std::lower_bound(replacements_.begin(), replacements_.end(), place, startsBefore);
        if (next == replacements_.begin()) return place;
        const Replacement& replacement = *std::prev(next);
        const std::int64_t moved = replacement.newEnd + std::max<std::int64_t>(place - replacement.end, 0);
        return static_cast<int>(std::min<std::int64_t>(moved, std::numeric_limits<int>::max()));
    }

private:
    struct Replacement {
        std::int64_t start;
        std::int64_t end;
        std::int64_t newEnd;  // where the name that replaced it ends
    };

    static std::int64_t Length(std::string_view text) { return static_cast<std::int64_t>(Utf16Length(text)); }

    std::vector<Replacement> replacements_;
    std::int64_t oldEnd_ = 0;
    std::int64_t newEnd_ = 0;
};

class Names {
public:
    Names(const StoryBody& story, const std::string& firstName, const std::string& lastName)
        : placeholders_(firstName, lastName) {
        // A speaker's name may contain placeholders for the reader, and for speakers later in the list.
        for (auto speaker = story.Speakers.rbegin(); speaker != story.Speakers.rend(); ++speaker) {
            std::string name = speaker->second.Name.value_or("");
            placeholders_.Replace(name);
            placeholders_.Set(NamePlaceholders::OfSpeaker(speaker->first), std::move(name));
        }
        placeholders_.Set("[31]", "");  // the placeholder for a speaker without a name
    }

    void ReplaceUnitNames(Unit& unit) const {
        if (auto* text = unit.As<ArticleText>()) {
            if (text->Speaker) placeholders_.Replace(*text->Speaker);
            if (text->Message) ReplaceInMessage(*text);
        }
        auto* choice = unit.As<ArticleChoice>();
        if (choice && choice->Text) placeholders_.Replace(*choice->Text);
        for (const auto& child : unit.Units) ReplaceUnitNames(*child);
    }

private:
    // Also moves the colours after a placeholder, because the name may have another length.
    void ReplaceInMessage(ArticleText& text) const {
        const auto colors = text.SearchUnits<ActTextColor>();
        if (colors.empty()) return placeholders_.Replace(*text.Message);
        MovedPositions positions;
        placeholders_.Replace(*text.Message, [&positions](auto kept, auto placeholder, auto name) {
            positions.Replace(kept, placeholder, name);
        });
        for (const auto& color : colors) {
            color->From = positions.Of(color->From);
            color->To = positions.Of(color->To);
        }
    }

    NamePlaceholders placeholders_;
};

}  // namespace

void ReplaceNames(StoryBody& story, const std::string& firstName, const std::string& lastName) {
    const Names names(story, firstName, lastName);
    for (const auto& [number, sheet] : story.Sheets) names.ReplaceUnitNames(*sheet);
}

}  // namespace ScriptEngine
