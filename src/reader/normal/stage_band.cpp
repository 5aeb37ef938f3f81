// What covers the stage, a fade or closing eyes, covers the bands beside it too.

#include "platform/scene/component_types.h"
#include "story/engine/stage/blind_effect.h"

namespace {

class StageBand : public Component {
protected:
    void OnLateUpdate() override {
        const auto* blind = ScriptEngine::BlindEffect::Singleton();
        Get<Widget>()->SetColor(blind ? blind->Cover() : kBlack.WithAlpha(0));
    }
};

const auto type = ComponentType<StageBand>("StageBand");

}  // namespace
