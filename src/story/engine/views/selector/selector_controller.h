// Shows a question in the view for its style, and passes on the answer.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "story/model/units/block_data.h"

namespace ScriptEngine {

// Lets the app change questions, for example add prices. The engine finds the scene's component that
// implements it.
class SelectorSite {
public:
    virtual ~SelectorSite() = default;
    // The reader has chosen the answer with this index among all children of the ArticleSelector. To continue
    // the story, pass the index to the handler that the app got from OnShowSelector.
    virtual void OnChoiceSelected(int index) = 0;
    // Whether answers have prices. If they do, the choices are always text buttons, whatever the question's
    // style.
    virtual bool HasPrices() const { return false; }
    // Called for each new button while it is hidden, to add a price. Returns whether the choice is free.
    virtual bool OnButtonCreated([[maybe_unused]] int index, [[maybe_unused]] int count,
                                 [[maybe_unused]] Object& button) {
        return true;
    }
    // Space at the top of the stage that the choices must leave free, in layout units.
    virtual float TopMargin() const { return 0; }
    // Starts the animation for paying, if the choice has a price. Returns whether it plays. The choices fade
    // out after the animation.
    virtual bool PlayPayAnimation([[maybe_unused]] int index, [[maybe_unused]] Object& button) {
        return false;
    }
};

class NSelectorController : public Component, public SceneSingleton<NSelectorController> {
public:
    // Shows the question. `handler` receives the index of the reader's choice, unless the scene has a
    // SelectorSite.
    void Show(const std::shared_ptr<ArticleSelector>& selector, SelectChoiceHandler handler);
    void SelectChoice(int index);  // passes the reader's answer to the app or the story
    void Hide();
    bool IsShown() const;

private:
    SelectChoiceHandler onSelectChoice_;
};

}  // namespace ScriptEngine
