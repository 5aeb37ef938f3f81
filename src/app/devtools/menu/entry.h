// The menus of the tools are tables of these.
#pragma once

#include "app/devtools/debug_panel_re.h"

struct MenuEntry {
    const char* label;
    void (*tap)(DebugPanelRe& panel);
    bool isDebugOnly = false;  // for readers whom the server knows as ones for tests
};

void AddEntries(DebugPanelRe& panel, DebugSheet& sheet, std::span<const MenuEntry> entries);
