#include "story/engine/views/selector/selector_prefab_dialog.h"

#include "platform/scene/layout.h"
#include "platform/scene/types.h"
#include "platform/ui/animation/animator.h"
#include "platform/ui/to_be_read.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/log.h"

namespace ScriptEngine {

void NSelectorPrefabDialog::OnCreate() {
    Resource_.AddResource(std::make_unique<ResourceManager::ResourceDirectory>());
    Host().SetShown(false);
}

bool NSelectorPrefabDialog::Show(const std::shared_ptr<ArticleSelector>& selector) {
    if (IsShown() || selector->Style != SelectorStyleType::ANIMATION) return false;
    const std::string name = selector->Prefab.value_or("");
    const Layout* layout = Resource_.LoadGameObject(name);
    if (!layout) {
        Log::Error("No Instantiate :{}", name);
        return false;
    }
    Host().SetShown(true);
    Prefab_ = layout->Instantiate(&Host());
    Prefab_->SetLayer(Host().Layer(), true);
    Prefab_->Add<ToBeRead>();
    Prefab_->Add<Harmless>();
    return true;
}

// A question may have a time. It doesn't pass while the reader can't answer.
void NSelectorPrefabDialog::OnUpdate() {
    const auto* handler = StoryHandler::Singleton();
    if (!Prefab_ || !handler) return;
    const bool waits = handler->IsLeftAlone(*Prefab_);
    for (Animator* animator : Prefab_->All<Animator>(Scope::All)) animator->Hold(waits);
}

void NSelectorPrefabDialog::Hide() {
    if (Prefab_) Prefab_->Destroy();
    Prefab_ = nullptr;
    Host().SetShown(false);
}

static const auto type = ComponentType<NSelectorPrefabDialog>("ScriptEngine.NSelectorPrefabDialog");

}  // namespace ScriptEngine
