// Buttons in the menus of the developer tools.
#pragma once

#include "app/devtools/debug_panel_re.h"

struct MenuEntry {
    const char* label;
    void (*tap)(DebugPanelRe& panel);
    bool isDebugOnly = false;  // only for readers whom the server has marked for debugging
};

void AddEntries(DebugPanelRe& panel, DebugSheet& sheet, std::span<const MenuEntry> entries);
