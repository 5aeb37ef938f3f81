#include "story/engine/stage/prefab_effect.h"

#include "story/engine/resources/resource_manager.h"

namespace ScriptEngine {

void PrefabEffect::On(const std::shared_ptr<ArticlePrefab>& prefab) {
    if (!prefab) return Off();
    const std::string name = std::filesystem::path(prefab->Uri.value_or("")).stem();
    if (Object_ && Object_->Name() == name) return;
    Off();
    const Layout* layout = ResourceManager::ResourceDirectory().LoadGameObject(name);
    if (!layout) return;
    Object_ = layout->Instantiate(&Host());
    Object_->SetName(name);
    Object_->SetLayer(Host().Layer(), true);
    Object_->SetScale(1);
}

void PrefabEffect::Off() {
    if (Object_) Object_->Destroy();
    Object_ = nullptr;
}

}  // namespace ScriptEngine
