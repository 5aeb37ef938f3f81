// Lets a piece go on by itself after a time, as its script says.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

class PlayerEffect : public Component, public SceneSingleton<PlayerEffect> {
public:
    void Setup(const std::shared_ptr<ArticlePlayer>& player);  // null releases
    void Release();

private:
    Task<> Acting(std::shared_ptr<const ArticlePlayer> player);

    TaskHandle _Acting;
};

}  // namespace ScriptEngine
