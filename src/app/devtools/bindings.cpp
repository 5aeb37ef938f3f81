/*
 * Once at startup, if the developer tools are enabled, starts the call log and creates a single
 * debug panel that outlives scene changes.
 */
#include "app/devtools/devtools.h"
#include "app/devtools/tools/call_log.h"
#include "platform/at_start.h"
#include "platform/scene/layout.h"
#include "platform/scene/object.h"

static const AtStart bindings([] {
    if (!Devtools::isEnabled) return;
    CallLog::Start();
    if (Object::Find("DebugPanel")) return;
    Object* panel = Layout::Load("Devtools/DebugPanel")->Instantiate();
    panel->SetName("DebugPanel");
    panel->SurviveScenes();
});
