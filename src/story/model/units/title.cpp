// Short descriptions of units for developers.

#include "story/model/units/visit.h"

namespace ScriptEngine {
namespace {

// The text that follows an article's class name in its title. None if there is nothing to add.
OptionalText Subject(const Article&) { return std::nullopt; }
OptionalText Subject(const ArticleChoice& choice) { return choice.Text.value_or(""); }
OptionalText Subject(const ArticleText& text) { return text.Message.value_or(""); }
OptionalText Subject(const ArticleImage& image) { return image.Name.value_or(""); }
OptionalText Subject(const ArticleSound& sound) { return sound.Name.value_or(""); }
OptionalText Subject(const ArticleMovie& movie) { return movie.Name.value_or(""); }
OptionalText Subject(const ArticlePrefab& prefab) { return prefab.Uri.value_or(""); }
OptionalText Subject(const ArticleAnimation& animation) { return animation.Uri.value_or(""); }
OptionalText Subject(const ArticleBlock& block) { return block.Label.value_or(""); }
OptionalText Subject(const ArticleAlarm& alarm) { return alarm.Service.value_or(""); }

// The text in brackets after an act's class name, such as the 2 in "[sleep(2)]". None if there is nothing to
// add.
OptionalText Detail(const Unit&) { return std::nullopt; }
OptionalText Detail(const ActSound& sound) { return std::string(EnumName(sound.Source)); }
OptionalText Detail(const ActTextColor& color) { return color.ColorCode.value_or(""); }
OptionalText Detail(const ActTextBalloon& balloon) { return std::string(EnumName(balloon.Orientation)); }
OptionalText Detail(const ActSleep& sleep) { return fmt::format("{}", sleep.Span); }

}  // namespace

std::string Unit::ToTitle() const {
    return VisitUnit(*this, [](const auto& unit) {
        if constexpr (std::derived_from<std::remove_cvref_t<decltype(unit)>, Article>) {
            const auto subject = Subject(unit);
            return fmt::format("[{}]{}{}", unit.CLASS_NAME, subject ? " " : "", subject.value_or(""));
        } else {
            const auto detail = Detail(unit);
            return detail ? fmt::format("[{}({})]", unit.CLASS_NAME, *detail)
                          : fmt::format("[{}]", unit.CLASS_NAME);
        }
    });
}

}  // namespace ScriptEngine
