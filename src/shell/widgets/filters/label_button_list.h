// Buttons with the names of titles, in rows. A list is filtered by the titles that are selected.
#pragma once

#include "core/net/colors.h"
#include "platform/ui/ui.h"

class LabelButtonBase : public Component {
public:
    static constexpr float PER_FONT_WIDTH = 17;   // units; a button's width for each character of its text
    static constexpr float PER_LINE_HEIGHT = 40;  // units; height of a button for touches

    Event<bool> toggled;  // fired by a tap: whether the button is selected now

    // Returns the button's width. Shortens a name that doesn't fit.
    float Init(const std::string& text, float maxWidth, const Color& color);
    void Selected() { Show(true); }  // selects the button
    void UnSelected() { Show(false); }

private:
    void Show(bool selected);
    void OnTap();

    bool selected_ = false;
    Color color_;
};

// The list must be inside a scroll view. Its first button is at the object's position.
class LabelButtonList : public Component {
public:
    static constexpr int MAX_ROW_COUNT = 7;  // with more rows, the list scrolls

    Event<int, bool> toggled;  // fired by a tap: the title's id, and whether the title is selected now

    // Fills the list with a button for each title. `titleList`: ids of titles, and whether they are selected.
    // Leaves out unknown titles. Returns the height of the visible rows below the first one.
    float SetLabelButton(const std::vector<std::pair<int, bool>>& titleList);
    bool IsScroll() const;  // true if there are too many rows to show at once

    float _MaxWidth = 0;                    // units; width of a row
    float _perX = 0;                        // units; gap between two buttons
    float _perY = 0;                        // units from one row to the next
    Color color = CairnConfig::COLOR_NAVY;  // colour of the names, and of selected buttons
};
