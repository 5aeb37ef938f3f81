#include "reader/page/page_menu.h"

#include "platform/scene/types.h"
#include "reader/dialog/finish_dialog.h"
#include "reader/page/story_page.h"
#include "reader/texts.h"
#include "story/engine/loop/story_handler.h"

using ScriptEngine::StoryHandler;

// A touch on the story closes it.
void PageMenu::OnCreate() {
    Touches::Handlers().Add(this, [this](const Touch& touch) {
        const bool isOnBar = touch.area && touch.area->Host().IsBelow(*Host().Parent());
        if (Status_ != status::hide && touch.phase == Touch::Phase::Began && !isOnBar) HideSoon();
    });
}

void PageMenu::Toggle() {
    if (Status_ == status::hide) Start(Showing());
    if (Status_ == status::show) Start(Hiding());
}

Task<> PageMenu::Showing() {
    Option_ = StoryHandler::Singleton()->Setting();
    SetBGMButton();
    Status_ = status::showing;
    auto* tween = panel->Get<TweenPosition>();
    tween->PlayForward();
    co_await Seconds{tween->time.duration};
    Status_ = status::show;
}

Task<> PageMenu::Hiding() {
    Option_->Save();
    Status_ = status::hiding;
    auto* tween = panel->Get<TweenPosition>();
    tween->PlayBack();
    co_await Seconds{tween->time.duration};
    Status_ = status::hide;
}

void PageMenu::HideSoon() {
    StopAllTasks();
    auto* tween = panel->Get<TweenPosition>();
    tween->SetEnabled(false);
    tween->Rewind();
    Status_ = status::hide;
}

void PageMenu::Toggle_BGM() {
    if (Status_ != status::show) return;
    Option_->BgmOnOFf = !Option_->BgmOnOFf;
    StoryHandler::Singleton()->OnSetNovelBgm(Option_->BgmOnOFf);
    SetBGMButton();
    Start(Hiding());
}

void PageMenu::SetBGMButton() const {
    music->SetText(Option_->BgmOnOFf ? Message::ReaderMusicOn : Message::ReaderMusicOff);
}

void PageMenu::Button_Finish() {
    if (Status_ != status::show) return;
    const auto* page = Object::FindFirst<StoryPage>();
    ScriptEngine::NFinishDialog::Singleton()->Show(page ? page->NextStart() : "");
    Start(Hiding());
}

void PageMenu::OnDestroy() {
    if (Option_) Option_->Save();
}

static const auto type = ComponentType<PageMenu>("PageMenu")
                             .Field("panel", &PageMenu::panel)
                             .Field("music", &PageMenu::music)
                             .Method("Toggle", &PageMenu::Toggle)
                             .Method("ToggleMusic", &PageMenu::Toggle_BGM)
                             .Method("Finish", &PageMenu::Button_Finish);
