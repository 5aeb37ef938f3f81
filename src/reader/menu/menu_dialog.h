// The menu at the edge of a visual novel: automatic reading, skipping, earlier texts, options, leaving the
// story.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"

namespace ScriptEngine {
class StoryHandler;
}

// A tap or drag on this component's object opens and closes the menu.
class NMenuDialog : public Component, public SceneSingleton<NMenuDialog> {
public:
    void Show();  // slides in and stops automatic reading; does nothing until the story is ready
    void Hide();
    void ShowSoon();  // opens the menu within 0.05 seconds, even if the story isn't ready
    void HideSoon();

    bool IsShown() const { return step_ != StepCode::Hidden; }  // also true while it slides in or out
    bool IsActive() const { return step_ == StepCode::Shown || step_ == StepCode::Showing; }
    bool CheckHidden() const { return step_ == StepCode::Hidden; }
    bool CheckShown() const { return step_ == StepCode::Shown; }

    void ChangeAuto2Manual();
    // Disables (true) or enables the buttons that don't work while choices are on the screen.
    void SetSelectionMode(bool flag);

    void OnPress(bool pressed);
    void OnDrag(Vec2 delta);  // a flick to the left opens the menu, one to the right hides it
    void OnPressAuto();
    void OnPressSkip();
    void OnPressBack();  // starts going back through the story
    void OnPressHistory();
    void OnPressOption();
    void OnPressFinish();    // opens the dialog for leaving the story
    void OnPressEvidence();  // opens the list of evidence of the story's game

    Ref<Table> _menuTable;
    Ref<Object> _evidenceButton;
    Ref<Object> tapBlockMask_;  // keeps taps from the choices behind the menu
    std::vector<Ref<Button>> _disableOnSelectionButtons;
    Ref<Button> backButton;  // goes back in the story, except during a question
    Ref<Object> slideArrow;  // shows in which direction the menu will slide
    float _HiddenX = 0;      // x of the hidden menu, in units

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    enum class StepCode { Shown, Hidden, Showing, Hiding };

    Task<> Starting();
    // Keeps the menu in front of the choices, so that the reader can open the list of evidence. Does nothing
    // in stories without this list.
    void KeepMenuInFrontOfChoices(bool areShown);
    void UpdateVisibility();  // hides the menu while the story shows only a picture
    // `stepCount`: where the slide starts, see stepCount_.
    void Slide(StepCode step, float stepCount);
    // Does nothing if the menu isn't open.
    void RunActionAndHide(const std::function<void(ScriptEngine::StoryHandler&)>& act);
    void OpenDialog(const std::function<void(ScriptEngine::StoryHandler&)>& dialog);

    bool isInSelectionMode_ = false;
    StepCode step_ = StepCode::Shown;
    float stepCount_ = 0;  // progress of the slide, in seconds: 0 if the menu is open
    float shownX_ = -150;
    std::optional<int> depthBeforeChoices_;  // of the panel
};
