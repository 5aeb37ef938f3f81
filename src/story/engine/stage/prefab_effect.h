// Shows one of the app's own layouts on a layer of the stage.
#pragma once

#include "platform/scene/object.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

class PrefabEffect : public Component {
public:
    void On(const std::shared_ptr<ArticlePrefab>& prefab);  // shows the layout; null removes it
    void Off();

private:
    Ref<Object> object_;  // the shown layout; its object has the name of the layout's file
};

}  // namespace ScriptEngine
