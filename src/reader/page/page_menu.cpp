/*
 * Slides a menu in and out, and lets the reader switch the music or open the dialog for leaving.
 * `status_` controls what is possible: Showing() and Hiding() take it through the moving states to
 * a resting one, and the buttons work only while it is `show`. The settings in `option_` are
 * fetched at each opening, changed by Toggle_BGM(), and saved when the menu slides out or is
 * destroyed.
 */
#include "reader/page/page_menu.h"

#include "platform/scene/component_types.h"
#include "reader/dialog/finish_dialog.h"
#include "reader/page/story_page.h"
#include "reader/texts.h"
#include "story/engine/loop/story_handler.h"

using ScriptEngine::StoryHandler;

// A touch on the story closes the menu.
void PageMenu::OnCreate() {
    Touches::Handlers().Add(this, [this](const Touch& touch) {
        // All objects below the menu's parent count as the bar, so pressing a button there doesn't
        // close the menu first. A touch without an area counts as outside.
        const bool isOnBar = touch.area && touch.area->Host().IsDescendantOf(*Host().Parent());
        if (status_ != status::hide && touch.phase == Touch::Phase::Began && !isOnBar) HideSoon();
    });
}

void PageMenu::Toggle() {
    // While the menu is moving, neither condition holds, so a tap then does nothing.
    if (status_ == status::hide) Start(Showing());
    if (status_ == status::show) Start(Hiding());
}

Task<> PageMenu::Showing() {
    option_ = StoryHandler::Singleton()->Setting();
    // Reads `option_`, so the settings must be fetched before.
    SetBGMButton();
    status_ = status::showing;
    auto* tween = panel->Get<TweenPosition>();
    tween->PlayForward();
    co_await Seconds{tween->timing.duration};
    status_ = status::show;
}

Task<> PageMenu::Hiding() {
    option_->Save();
    status_ = status::hiding;
    auto* tween = panel->Get<TweenPosition>();
    tween->PlayBackward();
    co_await Seconds{tween->timing.duration};
    status_ = status::hide;
}

void PageMenu::HideSoon() {
    // A running Showing() or Hiding() would otherwise set its own status after its wait, although
    // the menu is already hidden.
    StopAllTasks();
    auto* tween = panel->Get<TweenPosition>();
    tween->SetEnabled(false);
    tween->Rewind();
    status_ = status::hide;
}

void PageMenu::Toggle_BGM() {
    if (status_ != status::show) return;
    option_->BgmOnOFf = !option_->BgmOnOFf;
    StoryHandler::Singleton()->OnSetNovelBgm(option_->BgmOnOFf);
    SetBGMButton();
    Start(Hiding());
}

void PageMenu::SetBGMButton() const {
    music->SetText(option_->BgmOnOFf ? Message::ReaderMusicOn : Message::ReaderMusicOff);
}

void PageMenu::Button_Finish() {
    if (status_ != status::show) return;
    const auto* page = Object::FindFirst<StoryPage>();
    ScriptEngine::NFinishDialog::Singleton()->Show(page ? page->ContinueText() : "");
    Start(Hiding());
}

void PageMenu::OnDestroy() {
    // `option_` is null if the menu was never opened.
    if (option_) option_->Save();
}

static const auto type = ComponentType<PageMenu>("PageMenu")
                             .Field("panel", &PageMenu::panel)
                             .Field("music", &PageMenu::music)
                             .Method("Toggle", &PageMenu::Toggle)
                             .Method("ToggleMusic", &PageMenu::Toggle_BGM)
                             .Method("Finish", &PageMenu::Button_Finish);
