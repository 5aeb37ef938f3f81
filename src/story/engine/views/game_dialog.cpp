/*
 * Listens to the touch area of its own object and reports the start of each touch to the story
 * handler, or does nothing while there is no handler.
 */
#include "story/engine/views/game_dialog.h"

#include "platform/ui/touch_area.h"
#include "story/engine/loop/story_handler.h"

namespace ScriptEngine {

void NGameDialog::OnCreate() {
    GetOrAdd<TouchArea>()->press.Add(this, [this](const Touch&) { OnPress(true); });
}

void NGameDialog::OnPress(bool pressed) {
    auto* handler = StoryHandler::Singleton();
    if (pressed && handler) handler->OnPressAnywhere();
}

}  // namespace ScriptEngine
