// A small spinner in the lower right corner while a story loads.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/texture.h"

namespace ScriptEngine {

class NLoadingDialog : public Component, public SceneSingleton<NLoadingDialog> {
public:
    void Show();
    void Hide();

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    Task<> Starting();

    int angle_ = 0;
    Ref<Texture> texture_;
};

}  // namespace ScriptEngine
