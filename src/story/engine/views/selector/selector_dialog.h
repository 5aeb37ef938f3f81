// Choices as a column of buttons that slide in, with or without a question behind them.
#pragma once

#include "platform/scene/layout.h"
#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

class NSelectorDialog : public Component, public SceneSingleton<NSelectorDialog> {
public:
    Event<bool> shown;  // the choices came, or are gone

    bool Show(const std::shared_ptr<ArticleSelector>& selector);  // false: not for this view, or not now
    void Hide();
    void HideSoon() { Destory(); }
    bool IsShown() const { return _Step != StepStatus::Hidden; }

    const std::vector<Ref<Object>>& GetChoices() const { return _ChoiceObjects; }
    Object* GetChoice(int index) const;

    void OnPressChoice();
    void OnPressYes();
    void OnPressNo();

protected:
    void OnCreate() override;

public:  // set by the layout
    Ref<Template> ChoicePrefab;
    Ref<Button> ButtonYes, ButtonNo;
    Ref<Sprite> SpriteConfirm;
    Ref<Label> LabelChoice;

private:
    enum class StepStatus { Hidden, Showing, Shown, Confirm, Hiding };

    void MakeChoice(int index);
    void ShowConfirm(bool shown);
    void Fade(float elapsed);
    void Destory();
    Task<> ResetChoicesPosition();
    Task<> ShowingConfirm();
    Task<> Hiding();

    StepStatus _Step = StepStatus::Hidden;
    float ChoiceHeight = 70;
    int _SelectedIndex = -1;
    std::shared_ptr<ArticleSelector> _Selector;
    std::vector<Ref<Object>> _ChoiceObjects;
    std::vector<std::shared_ptr<ArticleChoice>> _Choices;
    Color SelectorTextColor = kBlack;
};

}  // namespace ScriptEngine
