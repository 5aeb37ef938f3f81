// The names of titles as buttons, row after row: a list is filtered by those that are chosen.
#pragma once

#include "core/net/colors.h"
#include "platform/ui/ui.h"

class LabelButtonBase : public Component {
public:
    static constexpr float PER_FONT_WIDTH = 17;  // for each character of the name
    static constexpr float PER_LINE_HEIGHT = 40;

    Event<bool> chosen;  // by a tap, or not any more

    // Answers how wide the button is. A name that doesn't fit is shortened.
    float Init(const std::string& text, float maxWidth, const Color& color);
    void Selected() { Show(true); }
    void UnSelected() { Show(false); }

private:
    void Show(bool selected);
    void OnTap();

    bool selected_ = false;
    Color color_;
};

// Stands below a scroll view. The first button begins at the object's place.
class LabelButtonList : public Component {
public:
    static constexpr int MAX_ROW_COUNT = 7;  // more scroll

    Event<int, bool> chosen;  // by a tap: a title's id, and whether it is chosen now

    // Titles by id, and whether they are chosen; unknown ones are left out. Answers the height that the rows
    // below the first one need.
    float SetLabelButton(const std::vector<std::pair<int, bool>>& titleList);
    bool IsScroll() const;

    float _MaxWidth = 0;
    float _perX = 0;                        // between two buttons
    float _perY = 0;                        // from row to row
    Color color = CairnConfig::COLOR_NAVY;  // of the names, and of the ground of those that are chosen
};
