// Plays a story's vector animations on a layer of the stage. There is no player for them yet, so the layer
// stays empty and never holds the story.
#pragma once

#include "platform/scene/component.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

class AnimationEffect : public Component {
public:
    void Build(const std::shared_ptr<StoryBody>&) {}
    void On(const std::shared_ptr<ArticleAnimation>&) {}
    void Off() {}
    bool IsActive() const { return false; }  // (a component's own meaning is another)
};

}  // namespace ScriptEngine
