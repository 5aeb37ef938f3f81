// Developer pages to test the client library (namespace `Tacet`): calls, the reader's identity, sounds,
// notifications, web pages, the start and the store. They log names and sizes of fields, never values.
#pragma once

#include "app/devtools/debug_panel_re.h"
#include "core/json/json.h"

namespace Harness {

void Show(DebugPanelRe& panel);  // opens the list of these pages

// Parses the JSON object that a developer has typed. An empty text gives an empty object. Returns nothing if
// the text isn't a JSON object.
std::optional<Json::Object> ParseFields(const std::string& text);

// The reader's identity in calls to the server. After Save, the app uses this identity.
struct Identity {
    std::string uid, installToken;
    void Save() const;
};
Identity& ReadIdentity();  // loads the identity that the app uses now

// Each of these functions adds the rows of a developer page.
void FillApiPage(DebugPanelRe& panel, DebugSheet& sheet);
void FillUserPage(DebugPanelRe& panel, DebugSheet& sheet);  // page that changes the reader's identity
void FillSoundPage(DebugPanelRe& panel, DebugSheet& sheet);
void FillNotificationPage(DebugPanelRe& panel, DebugSheet& sheet);
void FillWebViewPage(DebugPanelRe& panel, DebugSheet& sheet);
// Shows the developer page for web pages, and opens a web view.
void OpenWebView(DebugPanelRe& panel, DebugPanelRe::BackAction back);
// Two samples of how an app uses the client library: its start and its store. The first opens the second.
inline constexpr char kStoreTitle[] = "見本：ストア";  // "sample: store"
void FillStartSample(DebugPanelRe& panel, DebugSheet& sheet);
void FillStoreSample(DebugPanelRe& panel, DebugSheet& sheet);

}  // namespace Harness
