// The small menu of novels and chats: turns music on or off, and leaves the story. It slides in from the top.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/tween.h"
#include "platform/ui/ui.h"
#include "story/engine/site/play_setting.h"

class PageMenu : public Component, public SceneSingleton<PageMenu> {
public:
    enum class status { hide, hiding, showing, show };

    void Toggle();
    void HideSoon();  // hides the menu at once, without an animation
    status Status() const { return status_; }

    void Toggle_BGM();
    void Button_Finish();  // opens the dialog for leaving the story

    Ref<Object> panel;  // the menu; its TweenPosition moves it in and out
    Ref<Label> music;

protected:
    void OnCreate() override;
    void OnStart() override { HideSoon(); }
    void OnDestroy() override;

private:
    Task<> Showing();
    Task<> Hiding();
    void SetBGMButton() const;

    status status_ = status::hide;
    std::shared_ptr<ScriptEngine::PlaySetting> option_;  // loaded when the menu opens
};
