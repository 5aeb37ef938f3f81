// A tab that looks active or inactive, in the layout "Parts/Tab".
#pragma once

#include "shell/widgets/fill.h"

// Makes the tab look active or inactive.
inline void SwitchTab(const Object& tab, bool chosen) {
    SetShown(tab, "TabActive", chosen);
    SetShown(tab, "TabInActive", !chosen);
}

// Sets the text for both looks.
inline void SetTabText(const Object& tab, const std::string& text) {
    for (const char* look : {"TabActive/Label", "TabInActive/Label"}) SetText(tab, look, text);
}
