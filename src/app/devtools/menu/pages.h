// The pages that the menus open.
#pragma once

#include "app/devtools/debug_panel_re.h"

namespace DebugPages {

// On this device
void ShowResets(DebugPanelRe& panel);
void ShowLocalPush(DebugPanelRe& panel);
void BeginLocalPush(DebugPanelRe& panel);  // the first test at once
void ShowScenes(DebugPanelRe& panel);

// By the server
void ShowTutorial(DebugPanelRe& panel);
void ShowDebugUser(DebugPanelRe& panel);  // whose date is another one
void ShowAddItem(DebugPanelRe& panel);
void ShowSwitch(DebugPanelRe& panel);
void ShowGachaOpen(DebugPanelRe& panel);
void ShowGachaAuto(DebugPanelRe& panel);
void ShowGachaResult(DebugPanelRe& panel);

// To read
void ShowDevice(DebugPanelRe& panel);
void ShowSession(DebugPanelRe& panel);
void ShowPrefs(DebugPanelRe& panel);
void ShowCalls(DebugPanelRe& panel);
void ShowMemory(DebugPanelRe& panel);

}  // namespace DebugPages
