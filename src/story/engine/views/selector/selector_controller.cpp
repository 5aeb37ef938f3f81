/*
 * Offers a question to the text, image and prefab views in turn, and the first one whose Show()
 * accepts it displays it. The view or its layout hands the answer to SelectChoice(), as an index
 * among the question's children. From there it goes to the scene's SelectorSite if there is one,
 * and otherwise to the handler that Show() stored.
 */
#include "story/engine/views/selector/selector_controller.h"

#include "platform/scene/component_types.h"
#include "story/engine/site/log.h"
#include "story/engine/views/selector/selector_dialog.h"
#include "story/engine/views/selector/selector_image_dialog.h"
#include "story/engine/views/selector/selector_prefab_dialog.h"

namespace ScriptEngine {

void NSelectorController::Show(const std::shared_ptr<ArticleSelector>& selector,
                               SelectChoiceHandler handler) {
    if (!selector) return;
    onSelectChoice_ = std::move(handler);
    const auto offer = [&](auto* dialog) { return dialog && dialog->Show(selector); };
    if (offer(NSelectorDialog::Singleton()) || offer(NSelectorImageDialog::Singleton()) ||
        offer(NSelectorPrefabDialog::Singleton()))
        return;
    // A view also refuses while it already shows a question. Only a refusal with nothing on the
    // screen means that no view can handle this one.
    if (IsShown()) return;
    // Show the choices as texts, so that the story can continue.
    Log::Error("NSelectorController.Show(): no view for a selector of the style {}",
               EnumName(selector->Style));
    if (auto* texts = NSelectorDialog::Singleton()) texts->ShowAsTextButtons(selector);
}

void NSelectorController::SelectChoice(int index) {
    if (auto* site = Object::FindFirst<SelectorSite>())
        site->OnChoiceSelected(index);
    else if (onSelectChoice_)
        onSelectChoice_(index);
}

void NSelectorController::Hide() {
    // Any view may be the one that shows the question, so all three are told.
    if (auto* texts = NSelectorDialog::Singleton()) texts->Hide();
    if (auto* images = NSelectorImageDialog::Singleton()) images->Hide();
    if (auto* prefab = NSelectorPrefabDialog::Singleton()) prefab->Hide();
}

bool NSelectorController::IsShown() const {
    const auto shows = [](const auto* dialog) { return dialog && dialog->IsShown(); };
    return shows(NSelectorDialog::Singleton()) || shows(NSelectorImageDialog::Singleton()) ||
           shows(NSelectorPrefabDialog::Singleton());
}

static const auto type = ComponentType<NSelectorController>("ScriptEngine.NSelectorController");

}  // namespace ScriptEngine
