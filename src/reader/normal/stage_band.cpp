// Covers the bands next to the stage when an effect covers the stage, such as a fade or closing eyes. The
// bands get the effect's colour.

#include "platform/scene/component_types.h"
#include "story/engine/stage/blind_effect.h"

namespace {

class StageBand : public Component {
protected:
    void OnLateUpdate() override {
        const auto* blind = ScriptEngine::BlindEffect::Singleton();
        Get<Widget>()->SetColor(blind ? blind->AverageColor() : kBlack.WithAlpha(0));
    }
};

const auto type = ComponentType<StageBand>("StageBand");

}  // namespace
