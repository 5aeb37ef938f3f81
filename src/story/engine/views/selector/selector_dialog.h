// Choices as a column of buttons that slide in, with or without a question behind them.
#pragma once

#include "platform/scene/layout.h"
#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/engine/stage/particle_system.h"
#include "story/engine/views/selector/choices.h"

namespace ScriptEngine {

class NSelectorDialog : public Component, public SceneSingleton<NSelectorDialog> {
public:
    Event<bool> shown;  // the choices come, or are gone

    bool Show(const std::shared_ptr<ArticleSelector>& selector);       // false: not for this view, or not now
    void ShowTexts(const std::shared_ptr<ArticleSelector>& selector);  // whatever its style
    void Hide();
    bool IsShown() const { return step_ != StepStatus::Hidden; }
    bool TakesAnswers() const { return step_ == StepStatus::Shown; }  // all choices have arrived

    const std::vector<Ref<Object>>& GetChoices() const { return choiceObjects_; }
    Object* GetChoice(int index) const;

    void OnPressChoice();
    void OnPressYes();
    void OnPressNo();

    // Set by the layout.
    Ref<Template> ChoicePrefab;  // a button with a face, and a label named "Label"
    Ref<Button> ButtonYes, ButtonNo;
    Ref<Sprite> SpriteConfirm;
    Ref<Label> LabelChoice;
    Ref<ParticleSystem> EmitParticles;  // for choices that name a picture; may be missing
    Ref<Widget> shade;                  // over the stage; may be missing

protected:
    void OnCreate() override;

private:
    enum class StepStatus { Hidden, Showing, Shown, Confirm, Hiding };
    struct Column {
        float first, step;  // where the first choice stands, and the way from one to the next
    };

    void MakeChoice(std::size_t index);
    void Emit(const std::string& picture);  // none: no more of them
    void ShowConfirm(bool shown);
    void Fade(float share);
    void Destory();
    Column FitChoices() const;
    Task<> ResetChoicesPosition();
    Task<> ShowingConfirm();
    Task<> Hiding();

    StepStatus step_ = StepStatus::Hidden;
    std::size_t selectedIndex_ = 0;
    std::shared_ptr<ArticleSelector> selector_;
    std::vector<std::shared_ptr<ArticleChoice>> choices_;
    std::vector<Ref<Object>> choiceObjects_;  // one for each choice
    Color selectorTextColor_ = kBlack;
    float shadeAlpha_ = 0;  // as the layout has it
};

}  // namespace ScriptEngine
