/*
 * Holds the requested name until ChangeIfRequested swaps the scenes; of several requests before
 * that, the last one wins.
 */
#include "platform/scene/scenes.h"

#include "platform/log.h"
#include "platform/run_state.h"
#include "platform/scene/layout.h"
#include "platform/scene/object_life.h"

namespace {
RunState<std::string> active;
RunState<std::optional<std::string>> next;
}  // namespace

namespace Scenes {

void Load(std::string name) { next = std::move(name); }

const std::string& Active() { return active.Get(); }
bool IsChanging() { return next->has_value(); }

void ChangeIfRequested() {
    if (!*next) return;
    // Clears the request first, so a Load made while the new scene is built stays for the next
    // call.
    const std::string name = *std::exchange(*next, std::nullopt);
    const Layout* layout = Layout::LoadScene(name);
    // Nothing has been destroyed yet, so an unknown name leaves the old scene as it was.
    if (!layout) {
        Log::Error("There is no scene \"{}\"", name);
        return;
    }
    ObjectLife::DestroyScene();
    active = name;
    layout->BuildScene();
}

}  // namespace Scenes
