/*
 * Shows the card that asks where to go, and passes the answer to the engine's story handler as a
 * finish destination. The buttons that leave the story go through LeaveStory, which hands over the
 * destination and then hides the card. Cancelling only hides it.
 */
#include "reader/dialog/finish_dialog.h"

#include "core/storage/session_data.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log.h"
#include "story/engine/loop/story_handler.h"

namespace ScriptEngine {

void NFinishDialog::OnCreate() {
    Host().SetPosition(Vec3(0));
    // Must be read before the first Show, which overwrites the label. Show puts this text back
    // when it gets an empty one, so an earlier text doesn't linger.
    defaultContinueText_ = ContinueLabel().Text();
    Hide();
}

void NFinishDialog::Show(const std::string& next) {
    Host().SetShown(true);
    ContinueLabel().SetText(next.empty() ? defaultContinueText_ : next);
}
void NFinishDialog::Hide() { Host().SetShown(false); }

void NFinishDialog::OnHome() {
    using namespace SessionDataKey;
    using SessionData::Get;
    // The handler runs the task, because this dialog's own tasks stop when it is hidden.
    if (auto* handler = StoryHandler::Singleton())
        handler->Start(EventLogDao::SendReadingEvent(EventLogConfig::ACTION_BUTTON_TAP, "ReturnTopButton",
                                                     Get(TITLE_ID), Get(STORY_PLAY_GSTORY_ID),
                                                     Get(STORY_PLAY_SCENARIO_ID)));
    // Comes after the event has been started, since it hides the dialog.
    LeaveStory(FinishDestination::HOME);
}

void NFinishDialog::LeaveStory(FinishDestination destination) {
    // Without a handler nothing is left, and the card just closes.
    if (auto* handler = StoryHandler::Singleton()) handler->OnReceiveFinishSetting({destination});
    Hide();
}

static const auto type = ComponentType<NFinishDialog>("ScriptEngine.NFinishDialog")
                             .Method("OnHome", &NFinishDialog::OnHome)
                             .Method("OnStory", &NFinishDialog::OnStory)
                             .Method("OnItemView", &NFinishDialog::OnItemView)
                             .Method("OnCompletePanel", &NFinishDialog::OnCompletePanel)
                             .Method("OnCancel", &NFinishDialog::OnCancel);

}  // namespace ScriptEngine
