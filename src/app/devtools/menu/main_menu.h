// The main menu of the developer tools, and an older one with fewer entries.
#pragma once

#include "app/devtools/debug_panel_re.h"

namespace MainMenu {

inline constexpr char kTitle[] = "デバッグメニュー";  // "debug menu"

void Fill(DebugPanelRe& panel, DebugSheet& sheet);
void FillOlderMenu(DebugPanelRe& panel, DebugSheet& sheet);

}  // namespace MainMenu
