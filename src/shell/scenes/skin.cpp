/*
 * Keeps the chosen skin's number and colour in the preferences.
 */
#include "shell/scenes/skin.h"

#include "core/json/web_color.h"
#include "platform/files/preferences.h"

namespace {
constexpr char kNumber[] = "skin_bg_name", kColor[] = "skin_color", kUsualColor[] = "#0E143A";
}

Skin Skin::Chosen() {
    const auto color = ParseWebColor(Preferences::GetText(kColor));
    // A colour that can't be parsed is replaced by kUsualColor, which itself must stay parseable.
    return {Preferences::GetInt(kNumber, 1), color.value_or(*ParseWebColor(kUsualColor))};
}

Color Skin::ColorAboveFooter() const {
    constexpr Color kNight{0x1b / 255.0f, 0x1a / 255.0f, 0x48 / 255.0f, 1};
    // Only green decides: #0E143A has 20 / 255, about 0.08, and gives white.
    return color.green > 0.5f ? kNight : kWhite;
}

void Skin::Choose(int number, const std::string& color) {
    Preferences::Set(kNumber, number);
    Preferences::Set(kColor, color);
}
