// The pages that the menus of the developer tools open.
#pragma once

#include "app/devtools/debug_panel_re.h"

namespace DebugPages {

// Changes on this device
void ShowResets(DebugPanelRe& panel);
void ShowLocalPush(DebugPanelRe& panel);
void BeginLocalPush(DebugPanelRe& panel);  // also reserves the first test notification
void ShowScenes(DebugPanelRe& panel);

// Changes on the server
void ShowTutorial(DebugPanelRe& panel);   // to skip the tutorial
void ShowDebugUser(DebugPanelRe& panel);  // to set another date for this reader
void ShowAddItem(DebugPanelRe& panel);
void ShowReaderGroup(DebugPanelRe& panel);  // to change the reader's membership and group
void ShowGachaOpen(DebugPanelRe& panel);    // to unlock all items of an event
void ShowGachaAuto(DebugPanelRe& panel);    // to play an event immediately
void ShowGachaResult(DebugPanelRe& panel);  // the items from the last play

// Information
void ShowDevice(DebugPanelRe& panel);
void ShowSession(DebugPanelRe& panel);
void ShowPrefs(DebugPanelRe& panel);
void ShowCalls(DebugPanelRe& panel);
void ShowMemory(DebugPanelRe& panel);

}  // namespace DebugPages
