// Lets a piece go on by itself after a time, as its script says.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

class PlayerEffect : public Component, public SceneSingleton<PlayerEffect> {
public:
    // The orders of the piece that is shown now; null when it has none.
    void Setup(const std::shared_ptr<ArticlePlayer>& player);
    void Release() const { acting_.Stop(); }

private:
    Task<> Acting(std::shared_ptr<const ArticlePlayer> player);

    TaskHandle acting_;
};

}  // namespace ScriptEngine
