/*
 * Passes each tap on the menu to another dialog or to StoryHandler, and then closes the menu. The
 * buttons for options, history and skipping open a dialog with data from the handler. If that
 * dialog has no instance, they just close the menu. The buttons for the reading mode share
 * ChangeReadingMode(), which edits the handler's progress and hands it back.
 */
#include "story/engine/views/menu_social_dialog.h"

#include "platform/scene/component_types.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/views/history_dialog.h"
#include "story/engine/views/jump_dialog.h"
#include "story/engine/views/option_social_dialog.h"

namespace ScriptEngine {

void NMenuSocialDialog::Show() {
    ObjectPanel->SetPosition(Vec3(0));
    ObjectPanel->SetShown(true);
}

void NMenuSocialDialog::Hide() { ObjectPanel->SetShown(false); }
bool NMenuSocialDialog::IsShown() const { return ObjectPanel->IsActive(); }

void NMenuSocialDialog::OnPressOption() {
    // The options dialog clones the setting, so its sliders don't write to the object that is
    // passed here.
    if (auto* options = NOptionSocialDialog::Singleton())
        options->Show(*StoryHandler::Singleton()->Setting());
    Hide();
}

void NMenuSocialDialog::OnPressHistory() {
    if (auto* history = NHistoryDialog::Singleton())
        history->Show(StoryHandler::Singleton()->PlayerTextHistory());
    Hide();
}

void NMenuSocialDialog::OnPressSkip() {
    // The flag decides both the notice and, after a yes, how far the story jumps.
    if (auto* jump = NJumpDialog::Singleton())
        jump->Show(StoryHandler::Singleton()->Player().AreAllChoicesFilled());
    Hide();
}

void NMenuSocialDialog::OnPressAuto() { ChangeReadingMode(&TextProgress::ChangeManual2Auto); }
void NMenuSocialDialog::OnPressBack() { ChangeReadingMode(&TextProgress::Change2Back); }
void NMenuSocialDialog::OnPressFast() {
    ChangeReadingMode([](TextProgress& progress) { progress.CurrentSpeed = TextSpeed::SKIP; });
}

void NMenuSocialDialog::ChangeReadingMode(const std::function<void(TextProgress&)>& change) {
    // The change must come before the hand-over: std::move gives the pointer away, so `progress`
    // can't be used after it. Progress() must not be null here.
    auto progress = StoryHandler::Singleton()->Progress();
    change(*progress);
    StoryHandler::Singleton()->OnReceiveTextProgress(std::move(progress));
    Hide();
}

void NMenuSocialDialog::OnPressMypage() {
    StoryHandler::Singleton()->OnReceiveFinishSetting({FinishDestination::HOME});
    Hide();
}

static const auto type = ComponentType<NMenuSocialDialog>("ScriptEngine.NMenuSocialDialog")
                             .Field("ObjectPanel", &NMenuSocialDialog::ObjectPanel)
                             .Method("OnPressOption", &NMenuSocialDialog::OnPressOption)
                             .Method("OnPressHistory", &NMenuSocialDialog::OnPressHistory)
                             .Method("OnPressAuto", &NMenuSocialDialog::OnPressAuto)
                             .Method("OnPressSkip", &NMenuSocialDialog::OnPressSkip)
                             .Method("OnPressFast", &NMenuSocialDialog::OnPressFast)
                             .Method("OnPressBack", &NMenuSocialDialog::OnPressBack)
                             .Method("OnPressMypage", &NMenuSocialDialog::OnPressMypage);

}  // namespace ScriptEngine
