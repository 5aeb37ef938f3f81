/*
 * Opens the pages that show plain text, and switches the memory display on or off. A page gets the
 * function that makes its text, not a finished text, so it stays current while it is open.
 */
#include "app/devtools/menu/pages.h"
#include "app/devtools/tools/call_log.h"
#include "app/devtools/tools/debug_info.h"
#include "app/devtools/tools/memory.h"

namespace {

void ShowText(DebugPanelRe& panel, const char* title, std::string (*text)()) {
    // The sheet keeps `text` and calls it again later, so the function must work at any time while
    // the page is open.
    panel.ShowPage(title, [text](DebugPanelRe&, DebugSheet& sheet) { sheet.AddText(text); });
}

}  // namespace

void DebugPages::ShowDevice(DebugPanelRe& panel) { ShowText(panel, "端末情報", DebugInfo::Device); }
void DebugPages::ShowSession(DebugPanelRe& panel) { ShowText(panel, "SESSION情報", DebugInfo::Session); }
void DebugPages::ShowPrefs(DebugPanelRe& panel) { ShowText(panel, "PrefsData情報", DebugInfo::Prefs); }
void DebugPages::ShowCalls(DebugPanelRe& panel) { ShowText(panel, "通信記録", CallLog::Text); }

void DebugPages::ToggleMemoryDisplay(DebugPanelRe& panel) {
    panel.Host().First<TcDebugMemoryInfo>()->Toggle();
    panel.Close();  // the window would hide the memory display
}
