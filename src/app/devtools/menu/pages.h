// The pages that the menus of the developer tools open.
#pragma once

#include "app/devtools/debug_panel_re.h"

namespace DebugPages {

// Changes on this device
void ShowResets(DebugPanelRe& panel);      // to delete the app's files and stored settings
void ShowLocalPush(DebugPanelRe& panel);   // to schedule test notifications
void BeginLocalPush(DebugPanelRe& panel);  // schedules the first test notification before it shows the page
void ShowScenes(DebugPanelRe& panel);      // to open any screen of the app

// Changes on the server
void ShowTutorial(DebugPanelRe& panel);     // to skip the tutorial
void ShowDebugUser(DebugPanelRe& panel);    // to set another date for this reader
void ShowAddItem(DebugPanelRe& panel);      // to add points or hearts
void ShowReaderGroup(DebugPanelRe& panel);  // to change the reader's membership and group
void ShowGachaOpen(DebugPanelRe& panel);    // to unlock all items of a gacha event
void ShowGachaAuto(DebugPanelRe& panel);    // to play a gacha event once, without its screen
void ShowGachaResult(DebugPanelRe& panel);  // the items that the last play of an event has won

// Information
void ShowDevice(DebugPanelRe& panel);
void ShowSession(DebugPanelRe& panel);  // values that are kept until the app ends
void ShowPrefs(DebugPanelRe& panel);    // settings that are stored on this device
void ShowCalls(DebugPanelRe& panel);    // the latest calls to the server
void ShowMemory(DebugPanelRe& panel);   // shows or hides the memory display, which stays on every screen

}  // namespace DebugPages
