// Shows a copy of one of the app's own layouts on a layer of the stage.
#pragma once

#include "platform/scene/component.h"
#include "story/model/units/articles.h"

class Layout;

namespace ScriptEngine {

class ResourceManager;

class PrefabEffect : public Component {
public:
    void On(const std::shared_ptr<ArticlePrefab>& prefab);  // null removes it
    void Off();

protected:
    void OnStart() override;

private:
    Ref<ResourceManager> _Resource;
    Ref<Object> _Object;
};

}  // namespace ScriptEngine
