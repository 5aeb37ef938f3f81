// Advances the story without a tap after a time, if a piece's script says so.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

class PlayerEffect : public Component, public SceneSingleton<PlayerEffect> {
public:
    // Starts the orders of the current piece; null if it has none.
    void Setup(const std::shared_ptr<ArticlePlayer>& player);
    void Release() const { acting_.Stop(); }

private:
    Task<> Acting(std::shared_ptr<const ArticlePlayer> player);

    TaskHandle acting_;
};

}  // namespace ScriptEngine
