// Continues the story without a tap, if the script orders it for the current step.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

class PlayerEffect : public Component, public SceneSingleton<PlayerEffect> {
public:
    // Carries out the orders of the current step; null if it has none.
    void Setup(const std::shared_ptr<ArticlePlayer>& player);
    void Release() const { acting_.Stop(); }

private:
    Task<> Acting(std::shared_ptr<const ArticlePlayer> player);

    TaskHandle acting_;
};

}  // namespace ScriptEngine
