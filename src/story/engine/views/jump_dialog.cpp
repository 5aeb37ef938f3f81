/*
 * Show() stores the flag that picks the notice, and OnPressYes() turns the same flag into a jump
 * order for StoryHandler, so that the text and the jump agree.
 */
#include "story/engine/views/jump_dialog.h"

#include "platform/scene/component_types.h"
#include "story/engine/loop/story_handler.h"

namespace ScriptEngine {

void NJumpDialog::OnCreate() {
    PanelObject->SetPosition(Vec3(0));
    Hide();
}

void NJumpDialog::Show(bool areFilled) {
    areFilled_ = areFilled;
    LabelNotice->SetText(areFilled ? NO_CHOICE : EXIST_CHOICE);
    PanelObject->SetShown(true);
}

void NJumpDialog::Hide() { PanelObject->SetShown(false); }

void NJumpDialog::OnPressYes() {
    // If all choices were filled when the dialog opened, the order is END, otherwise SELECTOR. A
    // StoryHandler must exist when the button is tapped.
    StoryHandler::Singleton()->OnReceiveJumpOrder(areFilled_ ? StoryJumpType::END : StoryJumpType::SELECTOR);
    Hide();
}

static const auto type = ComponentType<NJumpDialog>("ScriptEngine.NJumpDialog")
                             .Field("PanelObject", &NJumpDialog::PanelObject)
                             .Field("LabelNotice", &NJumpDialog::LabelNotice)
                             .Method("OnPressYes", &NJumpDialog::OnPressYes)
                             .Method("OnPressNo", &NJumpDialog::OnPressNo)
                             .Method("OnPressClose", &NJumpDialog::OnPressClose);

}  // namespace ScriptEngine
