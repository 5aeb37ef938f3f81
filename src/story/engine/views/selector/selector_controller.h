// Puts a choice before the reader: hands it to the view for its style, and the answer to the app.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "story/model/units/block_data.h"

namespace ScriptEngine {

// What the app does around a selector: the scene's component that implements this is found by itself.
class SelectorSite {
public:
    virtual ~SelectorSite() = default;
    // Counted from 0. The app calls the engine's handler when nothing stands in the way.
    virtual void OnChoiceSelected(int index) = 0;
    // Only words show what an answer costs: such a question is asked in words, whatever its style.
    virtual bool HasPrices() const { return false; }
    // The button of a choice has just been made, still hidden: put a price on it. Returns whether it is free.
    virtual bool OnChoiceMade([[maybe_unused]] int index, [[maybe_unused]] int count,
                              [[maybe_unused]] Object& button) {
        return true;
    }
    // Units at the stage's upper edge that the app keeps for itself beside the choices.
    virtual float TopMargin() const { return 0; }
    // Starts the animation of a choice that is about to be paid, when it is one. The others fade out after
    // it.
    virtual bool PlayPayAnimation([[maybe_unused]] int index, [[maybe_unused]] Object& button) {
        return false;
    }
};

class NSelectorController : public Component, public SceneSingleton<NSelectorController> {
public:
    void Show(const std::shared_ptr<ArticleSelector>& selector, SelectChoiceHandler handler);
    void SelectChoice(int index);
    void Hide();
    bool IsShown() const;

private:
    SelectChoiceHandler onSelectChoice_;
};

}  // namespace ScriptEngine
