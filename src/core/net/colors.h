// The colours of texts, buttons, tabs and icons.
#pragma once

#include "platform/scene/geometry.h"

namespace CairnConfig {

// Tags at the beginning of a label's text.
inline constexpr char LABEL_COLOR_PINK[] = "[ce5396]";
inline constexpr char LABEL_COLOR_NAVY[] = "[0e1438]";
inline constexpr char LABEL_COLOR_GOLD[] = "[bcaf75]";
inline constexpr char LABEL_COLOR_RED[] = "[ff0000]";  // not used

inline constexpr char BUTTON_COLOR_PINK[] = "#CE5296FF";

// Not used:
inline constexpr char BUTTON_COLOR_WHITE[] = "#FFFFFF";
inline constexpr char BUTTON_COLOR_BLACK[] = "#000000FF";
inline constexpr char BUTTON_COLOR_GRAY[] = "#9B9B9BFF";
inline constexpr char RANK_TAB_COLOR_ON_WEEK[] = "#CE5296FF";
inline constexpr char RANK_TAB_COLOR_ON_MONTH[] = "#8D6DBFFF";
inline constexpr char RANK_TAB_COLOR_OFF[] = "#9B9B9BFF";

inline constexpr char RANK_ICON_COLOR_1ST[] = "#BCAF75FF";
inline constexpr char RANK_ICON_COLOR_2ND[] = "#9B9B9BFF";
inline constexpr char RANK_ICON_COLOR_3RD[] = "#CE5296FF";

// Not used:
inline constexpr char SHOP_HISTORY_TAB_COLOR_PINK[] = "#CE5296FF";
inline constexpr char SHOP_HISTORY_TAB_COLOR_WHITE[] = "#FFFFFF";
inline constexpr char VOTE_BGCOLOR_PINK[] = "#AE5DA1FF";
inline constexpr char HOME_LABEL_COLOR[] = "#0E143AFF";
inline constexpr char COMMENT_TAB_COLOR_ON_NEW[] = "#CE5296FF";
inline constexpr char COMMENT_TAB_COLOR_ON_RECOMMEND[] = "#CE5296FF";
inline constexpr char COMMENT_TAB_COLOR_OFF[] = "#9B9B9BFF";

inline constexpr char FAVORITE_BUTTON_ON[] = "#d6c97f";
inline constexpr char FAVORITE_BUTTON_OFF[] = "#9b9b9b";
// The button's frame.
inline constexpr char FAVORITE_BUTTON_LINE_ON[] = "#bcaf75";
inline constexpr char FAVORITE_BUTTON_LINE_OFF[] = "#757575";

inline constexpr Color STORY_TEXT_COLOR{255, 255, 255, 1};
inline constexpr Color COLOR_WHITE{255, 255, 255, 1};
inline constexpr Color SELECTOR_TEXT_COLOR{1 / 255.0f, 1 / 255.0f, 1 / 255.0f, 1};  // choices in stories
inline constexpr Color HISTORY_TEXT_COLOR = SELECTOR_TEXT_COLOR;  // the story's previous lines
inline constexpr Color ERROR_TEXT_COLOR = SELECTOR_TEXT_COLOR;    // error messages in stories
inline constexpr Color COLOR_NAVY{0.055f, 0.078f, 0.224f, 1};
inline constexpr Color COLOR_PINK{0.808f, 0.322f, 0.588f, 1};
inline constexpr Color COLOR_GRAY{0.608f, 0.608f, 0.608f, 1};
inline constexpr Color COLOR_BLUE_GRAY{0.667f, 0.678f, 0.737f, 1};
inline constexpr Color COLOR_PINK_RED{0.902f, 0.18f, 0.349f, 1};
inline constexpr Color COLOR_PURPLE{0.553f, 0.423f, 0.75f, 1};
inline constexpr Color COLOR_GOLD{0.7372f, 0.6862f, 0.4588f, 1};

}  // namespace CairnConfig

// Replaces a colour that the server has left out. It is transparent, and a transparent cover, tile or button
// also hides what is on it, and can't be tapped.
inline Color ColorOr(const Color& color, const Color& fallback) { return color.alpha > 0 ? color : fallback; }
// White or navy, whichever is readable on this colour, or under it.
inline Color ContrastTo(const Color& color) {
    const float brightness = 0.2f * color.red + 0.7f * color.green + 0.1f * color.blue;
    return brightness > 0.45f ? CairnConfig::COLOR_NAVY : kWhite;
}
// Returns the colour of a text on a background that is navy if the server has left it out. A dark text
// couldn't be read there, so it becomes white.
inline Color TextColorOn(const Color& background, const Color& text) {
    return background.alpha > 0 ? ColorOr(text, ContrastTo(background)) : kWhite;
}
