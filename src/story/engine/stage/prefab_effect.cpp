#include "story/engine/stage/prefab_effect.h"

#include "story/engine/resources/resource_manager.h"

namespace ScriptEngine {

void PrefabEffect::On(const std::shared_ptr<ArticlePrefab>& prefab) {
    if (!prefab) return Off();
    const std::string name = std::filesystem::path(prefab->Uri.value_or("")).stem();
    if (_Object && _Object->Name() == name) return;
    Off();
    const Layout* layout = ResourceManager::ResourceDirectory().LoadGameObject(name);
    if (!layout) return;
    _Object = layout->Instantiate(&Host());
    _Object->SetName(name);
    _Object->SetLayer(Host().Layer(), true);
    _Object->SetScale(1);
}

void PrefabEffect::Off() {
    if (_Object) _Object->Destroy();
    _Object = nullptr;
}

}  // namespace ScriptEngine
