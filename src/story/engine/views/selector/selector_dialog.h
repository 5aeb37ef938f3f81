// Shows choices as a column of buttons. For the style WITH_CONFIRM, it asks whether the reader is sure.
#pragma once

#include "platform/scene/layout.h"
#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/engine/stage/particle_system.h"
#include "story/engine/views/selector/choices.h"

namespace ScriptEngine {

class NSelectorDialog : public Component, public SceneSingleton<NSelectorDialog> {
public:
    Event<bool> OnShownChanged;  // true when choices appear, false when they are gone

    // Shows the question. Returns false if its style needs another view, or if a question is already shown.
    bool Show(const std::shared_ptr<ArticleSelector>& selector);
    void ShowAsTextButtons(const std::shared_ptr<ArticleSelector>& selector);  // for questions of any style
    void Hide();
    bool IsShown() const { return step_ != StepStatus::Hidden; }
    bool TakesAnswers() const { return step_ == StepStatus::Shown; }  // whether the reader can choose now

    const std::vector<Ref<Object>>& GetChoices() const { return choiceObjects_; }  // the buttons
    Object* GetChoice(int index) const;  // the choice's button, or null

    void OnPressChoice();
    void OnPressYes();
    void OnPressNo();

    Ref<Template> ChoicePrefab;  // a button with a sprite, and a label named "Label"
    Ref<Button> ButtonYes, ButtonNo;
    Ref<Sprite> SpriteConfirm;
    Ref<Label> LabelChoice;             // repeats the text of the tapped choice
    Ref<ParticleSystem> EmitParticles;  // shows small pictures that fall after a choice; may be null
    Ref<Widget> shade;                  // darkens the stage; may be null

protected:
    void OnCreate() override;

private:
    enum class StepStatus { Hidden, Showing, Shown, Confirm, Hiding };
    struct ChoicePositions {
        float first, step;  // y of the first choice, and the distance to the next one
    };

    void AddChoiceButton(std::size_t index);
    void ShowFallingPictures(const std::string& picture);  // "" removes them
    void ShowConfirm(bool shown);
    void Fade(float share);  // `share`: 0 shows the choices, 1 hides them
    void Destory();          // "Destroy": deletes the buttons
    ChoicePositions FitChoices() const;
    Task<> ResetChoicesPosition();  // lets the choices slide in
    Task<> ShowingConfirm();
    Task<> Hiding();  // also passes on the answer

    StepStatus step_ = StepStatus::Hidden;
    std::size_t selectedIndex_ = 0;  // index in choices_, not among the question's children
    std::shared_ptr<ArticleSelector> selector_;
    std::vector<std::shared_ptr<ArticleChoice>> choices_;
    std::vector<Ref<Object>> choiceObjects_;
    Color selectorTextColor_ = kBlack;
    float shadeAlpha_ = 0;
};

}  // namespace ScriptEngine
