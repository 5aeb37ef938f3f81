// The menu that waits at the edge of the stage: automatic reading, skipping, the backlog, options, the way
// out.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"

class Table;

class NMenuDialog : public Component, public SceneSingleton<NMenuDialog> {
public:
    void Show();      // slides in, once the story runs; automatic reading ends
    void Hide();      // slides out
    void ShowSoon();  // in a blink, whatever the story does
    void HideSoon();

    bool IsShown() const { return _Step != StepCode::Hidden; }
    bool IsActive() const { return _Step == StepCode::Shown || _Step == StepCode::Showing; }
    bool CheckHidden() const { return _Step == StepCode::Hidden; }
    bool CheckShown() const { return _Step == StepCode::Shown; }

    void ChangeAuto2Manual();
    void StopEffects();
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

protected:
    void OnStart() override;
    void OnUpdate() override;

public:  // set by the layout
    Ref<Table> _menuTable;
    Ref<Object> _evidenceButton, _tapBlockMask;
    std::vector<Ref<Button>> _disableOnSelectionButtons;
    float _HiddenX = 0;

private:
    static constexpr float STEP_MAX = 0.5f;  // seconds
    enum class StepCode { Shown, Hidden, Showing, Hiding };

    Task<> Starting();
    void SetX(float x);

    bool _isInSelectionMode = false;
    StepCode _Step = StepCode::Shown;
    float _StepCount = 0;  // seconds of the way out: 0 is fully in
    float _ShownX = -150;
};
