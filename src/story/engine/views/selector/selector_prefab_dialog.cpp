/*
 * Builds the layout that an ANIMATION question names as a child of its own object, and shows it if
 * the reader is able to answer it. The answer doesn't pass through here: the layout's components
 * report it. While the layout exists, prefab_ is set, which marks the view as busy, and OnUpdate()
 * pauses or resumes the layout's animators.
 */
#include "story/engine/views/selector/selector_prefab_dialog.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/animation/animator.h"
#include "platform/ui/button.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/log.h"
#include "story/engine/views/selector/gestures/gesture_selectors.h"

namespace ScriptEngine {
namespace {

// Whether the layout has something to touch, and a component that ends the question. Otherwise the reader
// could never continue.
bool TakesAnswers(const Object& question) {
    using namespace Selector;
    return question.First<AnswerReporter>(SearchScope::All) &&
           (question.First<Button>(SearchScope::All) || question.First<DragObject>(SearchScope::All));
}

}  // namespace

void NSelectorPrefabDialog::OnCreate() {
    resource_.AddResource(std::make_unique<ResourceManager::ResourceDirectory>());
    Host().SetShown(false);
}

bool NSelectorPrefabDialog::Show(const std::shared_ptr<ArticleSelector>& selector) {
    if (IsShown() || selector->Style != SelectorStyleType::ANIMATION) return false;
    const std::string name = selector->Prefab.value_or("");
    const Layout* layout = resource_.LoadGameObject(name);
    if (!layout) {
        Log::Error("No Instantiate :{}", name);
        return false;
    }
    prefab_ = layout->Instantiate(&Host());  // still hidden, so it plays no sound
    if (!TakesAnswers(*prefab_)) {
        Log::Error("The question {} has nothing to answer it with", name);
        // Destroys the new layout and clears prefab_, so that IsShown() is false again. The
        // controller then offers the choices as text buttons.
        Hide();
        return false;
    }
    Host().SetShown(true);
    prefab_->SetLayer(Host().Layer(), true);
    return true;
}

// Pauses the question's countdown while the reader can't answer.
void NSelectorPrefabDialog::OnUpdate() {
    const auto* handler = StoryHandler::Singleton();
    if (!prefab_ || !handler) return;
    const bool waits = handler->IsInterrupted(*prefab_);
    // Set in both directions on each update, so the animations go on as soon as the interruption
    // ends.
    for (Animator* animator : prefab_->All<Animator>(SearchScope::All)) animator->SetPaused(waits);
}

void NSelectorPrefabDialog::Hide() {
    // There may be no layout, because the controller calls this for every view.
    if (prefab_) prefab_->Destroy();
    prefab_ = nullptr;
    Host().SetShown(false);
}

static const auto type = ComponentType<NSelectorPrefabDialog>("ScriptEngine.NSelectorPrefabDialog");

}  // namespace ScriptEngine
