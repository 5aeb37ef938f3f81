// The pages that the menus of the developer tools open.
#pragma once

#include "app/devtools/debug_panel_re.h"

namespace DebugPages {

// The app on this device
void ShowResets(DebugPanelRe& panel);                // page to delete the app's files and stored settings
void ShowLocalPush(DebugPanelRe& panel);             // page to schedule test notifications
void ScheduleTestNotification(DebugPanelRe& panel);  // then shows a page to schedule more
void ShowScenes(DebugPanelRe& panel);

// The reader on the server
void ShowTutorialSkip(DebugPanelRe& panel);
void ShowReaderDate(DebugPanelRe& panel);  // page to set the date that the server uses for this reader
void ShowAddPoints(DebugPanelRe& panel);
void ShowReaderGroup(DebugPanelRe& panel);  // page to change whether the reader has a plan, and their group
void ShowGachaUnlock(DebugPanelRe& panel);
void ShowGachaPlay(DebugPanelRe& panel);    // page to play a gacha event once, without its screen
void ShowGachaResult(DebugPanelRe& panel);  // page with the items that the last play of an event has won

// Information
void ShowDevice(DebugPanelRe& panel);
void ShowSession(DebugPanelRe& panel);  // page with the values that are kept until the app ends
void ShowPrefs(DebugPanelRe& panel);
void ShowCalls(DebugPanelRe& panel);
void ToggleMemoryDisplay(DebugPanelRe& panel);

}  // namespace DebugPages
