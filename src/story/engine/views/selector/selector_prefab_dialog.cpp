#include "story/engine/views/selector/selector_prefab_dialog.h"

#include "platform/scene/layout.h"
#include "platform/scene/types.h"
#include "story/engine/site/log.h"

namespace ScriptEngine {

void NSelectorPrefabDialog::OnCreate() {
    _Resource.AddResource(std::make_unique<ResourceManager::ResourceDirectory>());
    Host().SetShown(false);
}

bool NSelectorPrefabDialog::Show(const std::shared_ptr<ArticleSelector>& selector) {
    if (IsShown() || selector->Style != SelectorStyleType::ANIMATION) return false;
    const std::string name = selector->Prefab.value_or("");
    const Layout* layout = _Resource.LoadGameObject(name);
    if (!layout) {
        Log::Error("No Instantiate :{}", name);
        return false;
    }
    Host().SetShown(true);
    _Prefab = layout->Instantiate(&Host());
    _Prefab->SetLayer(Host().Layer(), true);
    return true;
}

void NSelectorPrefabDialog::Hide() {
    if (_Prefab) _Prefab->Destroy();
    _Prefab = nullptr;
    Host().SetShown(false);
}

static const auto type = ComponentType<NSelectorPrefabDialog>("ScriptEngine.NSelectorPrefabDialog");

}  // namespace ScriptEngine
