// Logos of titles, four in a row, which the reader can select (Parts/TitleLogos). At first, only one row is
// visible.
#pragma once

#include "platform/ui/ui.h"

class TitleLogos : public Component {
public:
    Event<int> tapped;  // fired with the title's id

    // `canChoose`: the logos react to taps.
    void Show(const std::vector<int>& titles, bool canChoose = true);
    void Mark(const std::set<int>& chosen) const;
    void SwitchTitleDisplay();  // shows all rows, or only the first one

    bool IsUnfolded() const { return displayTitleFlag_; }

private:
    void SetPositionOfTitle();

    bool displayTitleFlag_ = false;
};
