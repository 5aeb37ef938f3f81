// The menu that waits at the edge of the stage: automatic reading, skipping, the backlog, options, the way
// out.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"

namespace ScriptEngine {
class StoryHandler;
}

// Its object is the area that opens and closes it, by a tap or a drag.
class NMenuDialog : public Component, public SceneSingleton<NMenuDialog> {
public:
    void Show();      // slides in, once the story runs; automatic reading ends
    void Hide();      // slides out
    void ShowSoon();  // in a blink, whatever the story does
    void HideSoon();

    bool IsShown() const { return step_ != StepCode::Hidden; }  // or on its way out
    bool IsActive() const { return step_ == StepCode::Shown || step_ == StepCode::Showing; }
    bool CheckHidden() const { return step_ == StepCode::Hidden; }
    bool CheckShown() const { return step_ == StepCode::Shown; }

    void ChangeAuto2Manual();
    // While choices are on the screen, only some of the buttons work.
    void SetSelectionMode(bool flag);

    void OnPress(bool pressed);
    void OnDrag(Vec2 delta);
    void OnPressAuto();
    void OnPressSkip();
    void OnPressBack();
    void OnPressHistory();
    void OnPressOption();
    void OnPressFinish();
    void OnPressEvidence();

    // Set by the layout.
    Ref<Table> _menuTable;
    Ref<Object> _evidenceButton;
    Ref<Object> tapBlockMask_;
    std::vector<Ref<Button>> _disableOnSelectionButtons;
    Ref<Button> backButton;  // a question can't be left that way
    Ref<Object> arrow;       // points to where the menu goes
    float _HiddenX = 0;

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    enum class StepCode { Shown, Hidden, Showing, Hiding };

    Task<> Starting();
    void FollowChoices(bool areShown);
    void FollowTexts();
    void Slide(StepCode step, float stepCount);
    void Choose(const std::function<void(ScriptEngine::StoryHandler&)>& act);
    void Open(const std::function<void(ScriptEngine::StoryHandler&)>& dialog);  // reading waits behind it

    bool isInSelectionMode_ = false;
    StepCode step_ = StepCode::Shown;
    float stepCount_ = 0;  // seconds of the way out
    float shownX_ = -150;
    std::optional<int> depthBefore_;  // while choices are on the screen
};
