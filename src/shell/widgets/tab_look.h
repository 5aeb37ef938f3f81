// A tab with two looks, from the layout "Scene/SearchTop/Tab".
#pragma once

#include "shell/widgets/fill.h"

inline void SwitchTab(const Object& tab, bool chosen) {
    SetShown(tab, "TabActive", chosen);
    SetShown(tab, "TabInActive", !chosen);
}
