// Shows a question as an animated layout, which the story's script names. The layout's components pass the
// reader's choice to NSelectorController.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "story/engine/resources/resource_manager.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

class NSelectorPrefabDialog : public Component, public SceneSingleton<NSelectorPrefabDialog> {
public:
    // Shows the question. Returns false if its style needs another view, if a question is already shown, or
    // if the layout is missing or can't be answered.
    bool Show(const std::shared_ptr<ArticleSelector>& selector);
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
