// The main menu of the developer tools, and an older one with fewer entries.
#pragma once

#include "app/devtools/debug_panel_re.h"

namespace MainMenu {

inline constexpr char kTitle[] = "デバッグメニュー";  // the menu's title

void Fill(DebugPanelRe& panel, DebugSheet& sheet);       // adds the menu's buttons
void FillOlder(DebugPanelRe& panel, DebugSheet& sheet);  // adds the buttons of the older menu

}  // namespace MainMenu
