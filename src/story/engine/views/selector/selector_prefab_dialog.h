// Choices as a small scene of their own, which the selector names: its components find out what the reader
// chooses and tell the selector controller.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "story/engine/resources/resource_manager.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

class NSelectorPrefabDialog : public Component, public SceneSingleton<NSelectorPrefabDialog> {
public:
    bool Show(const std::shared_ptr<ArticleSelector>& selector);  // false: not for this view, or not now
    void Hide();
    bool IsShown() const { return static_cast<bool>(prefab_); }

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    ResourceManager resource_;
    Ref<Object> prefab_;
};

}  // namespace ScriptEngine
