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
        if (_Status != status::hide && touch.phase == Touch::Phase::Began && !isOnBar) HideSoon();
    });
}

void PageMenu::Toggle() {
    if (_Status == status::hide) Start(Showing());
    if (_Status == status::show) Start(Hiding());
}

Task<> PageMenu::Showing() {
    _Option = StoryHandler::Singleton()->Setting();
    SetBGMButton();
    _Status = status::showing;
    auto* tween = panel->Get<TweenPosition>();
    tween->PlayForward();
    co_await Seconds{tween->time.duration};
    _Status = status::show;
}

Task<> PageMenu::Hiding() {
    _Option->Save();
    _Status = status::hiding;
    auto* tween = panel->Get<TweenPosition>();
    tween->PlayBack();
    co_await Seconds{tween->time.duration};
    _Status = status::hide;
}

void PageMenu::HideSoon() {
    StopAllTasks();
    auto* tween = panel->Get<TweenPosition>();
    tween->SetEnabled(false);
    tween->Rewind();
    _Status = status::hide;
}

void PageMenu::Toggle_BGM() {
    if (_Status != status::show) return;
    _Option->BgmOnOFf = !_Option->BgmOnOFf;
    StoryHandler::Singleton()->OnSetNovelBgm(_Option->BgmOnOFf);
    SetBGMButton();
    Start(Hiding());
}

void PageMenu::SetBGMButton() const {
    music->SetText(_Option->BgmOnOFf ? Message::ReaderMusicOn : Message::ReaderMusicOff);
}

void PageMenu::Button_Finish() {
    if (_Status != status::show) return;
    const auto* page = Object::FindFirst<StoryPage>();
    ScriptEngine::NFinishDialog::Singleton()->Show(page ? page->NextStart() : "");
    Start(Hiding());
}

void PageMenu::OnDestroy() {
    if (_Option) _Option->Save();
}

static const auto type = ComponentType<PageMenu>("PageMenu")
                             .Field("panel", &PageMenu::panel)
                             .Field("music", &PageMenu::music)
                             .Method("Toggle", &PageMenu::Toggle)
                             .Method("ToggleMusic", &PageMenu::Toggle_BGM)
                             .Method("Finish", &PageMenu::Button_Finish);
