// Tries out the app's library, page by page: calls, the reader's identity, sounds, notices, web pages, the
// start and the store. What it writes to the log names fields and sizes, never values.
#pragma once

#include "app/devtools/debug_panel_re.h"
#include "core/json/json.h"

namespace Harness {

void Show(DebugPanelRe& panel);  // the list of the pages

// What a developer has typed as JSON. Nothing where that is no object; an empty text has no fields.
std::optional<Json::Object> FieldsOf(const std::string& text);

// The reader for whom the app speaks: after `Keep`, this one.
struct Identity {
    std::string uid, installToken;
    void Keep() const;
};
Identity& ReadIdentity();  // as the app has it now

void FillApi(DebugPanelRe& panel, DebugSheet& sheet);
void FillUser(DebugPanelRe& panel, DebugSheet& sheet);
void FillSound(DebugPanelRe& panel, DebugSheet& sheet);
void FillPush(DebugPanelRe& panel, DebugSheet& sheet);
void FillWebView(DebugPanelRe& panel, DebugSheet& sheet);
void OpenWebView(DebugPanelRe& panel, DebugPanelRe::Way back);  // the same, with its page open
// Two samples of how an app uses the library. The first one leads to the other.
inline constexpr char kStore[] = "見本：ストア";
void FillStart(DebugPanelRe& panel, DebugSheet& sheet);
void FillStore(DebugPanelRe& panel, DebugSheet& sheet);

}  // namespace Harness
