// Logos of titles, four in a row, which the reader can select (Parts/TitleLogos). At first, only one row is
// visible.
#pragma once

#include "platform/ui/ui.h"

class TitleLogos : public Component {
public:
    Event<int> tapped;  // fired with the title's id

    // Shows the logos of these titles. `canChoose`: they react to taps.
    void Show(const std::vector<int>& titles, bool canChoose = true);
    void Mark(const std::set<int>& chosen) const;  // marks these titles as selected
    void SwitchTitleDisplay();                     // shows all rows, or only the first one

    bool IsUnfolded() const { return displayTitleFlag_; }

private:
    void SetPositionOfTitle();  // shows one row or all, and fits the height

    bool displayTitleFlag_ = false;  // all rows are visible, not only the first one
};
