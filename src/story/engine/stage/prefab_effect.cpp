/*
 * Keeps at most one layout under its host object and replaces it only when a different name is
 * asked for.
 */
#include "story/engine/stage/prefab_effect.h"

#include "story/engine/resources/resource_manager.h"

namespace ScriptEngine {

void PrefabEffect::On(const std::shared_ptr<ArticlePrefab>& prefab) {
    if (!prefab) return Off();
    const std::string name = std::filesystem::path(prefab->Uri.value_or("")).stem();
    // The name was set below when the layout was made: "cards/Title.prefab" gives "Title". Asking
    // for it again keeps the running object.
    if (object_ && object_->Name() == name) return;
    Off();
    const Layout* layout = ResourceManager::ResourceDirectory().LoadGameObject(name);
    if (!layout) return;
    object_ = layout->Instantiate(&Host());
    object_->SetName(name);
    object_->SetLayer(Host().Layer(), true);
    object_->SetScale(1);
}

void PrefabEffect::Off() {
    if (object_) object_->Destroy();
    object_ = nullptr;
}

}  // namespace ScriptEngine
