// A tab that looks active or inactive, in the layout "Parts/Tab".
#pragma once

#include "shell/widgets/fill.h"

inline void SetTabActive(const Object& tab, bool isActive) {
    SetShown(tab, "TabActive", isActive);
    SetShown(tab, "TabInActive", !isActive);
}

inline void SetTabText(const Object& tab, const std::string& text) {
    for (const char* look : {"TabActive/Label", "TabInActive/Label"}) SetText(tab, look, text);
}
