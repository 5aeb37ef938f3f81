#include "app/devtools/menu/pages.h"
#include "app/devtools/tools/call_notes.h"
#include "app/devtools/tools/facts.h"
#include "app/devtools/tools/memory.h"

namespace {

void ShowText(DebugPanelRe& panel, const char* title, std::string (*text)()) {
    panel.Show(title, [text](DebugPanelRe&, DebugSheet& sheet) { sheet.AddText(text); });
}

}  // namespace

void DebugPages::ShowDevice(DebugPanelRe& panel) { ShowText(panel, "端末情報", Facts::Device); }
void DebugPages::ShowSession(DebugPanelRe& panel) { ShowText(panel, "SESSION情報", Facts::Session); }
void DebugPages::ShowPrefs(DebugPanelRe& panel) { ShowText(panel, "PrefsData情報", Facts::Prefs); }
void DebugPages::ShowCalls(DebugPanelRe& panel) { ShowText(panel, "通信記録", CallNotes::Text); }

void DebugPages::ShowMemory(DebugPanelRe& panel) {
    panel.Host().First<TcDebugMemoryInfo>()->Toggle();
    panel.Close();  // which hides it
}
