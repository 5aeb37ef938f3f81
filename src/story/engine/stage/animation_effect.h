// Plays a vector animation of the story on a layer of the stage.
#pragma once

#include "platform/movie/vector_animation.h"
#include "platform/ui/texture.h"
#include "story/model/units/articles.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

class AnimationEffect : public Component {
public:
    static constexpr std::string_view EXTENSION = ".swf";  // other types of files aren't played

    // Sets the story that contains the animations.
    void Build(std::shared_ptr<const StoryBody> story) { body_ = std::move(story); }
    // Plays the animation. If it is already playing, it continues; null removes it.
    void On(const std::shared_ptr<ArticleAnimation>& animation);
    void Off();
    // Whether the story must wait for the animation: true during its first quarter.
    bool IsActive() const;

protected:
    void OnUpdate() override;

private:
    void AddAnimationObject(const ArticleAnimation& animation);
    void Show(int frame);

    std::shared_ptr<const StoryBody> body_;
    std::unique_ptr<VectorAnimation> animation_;
    Ref<::Texture> texture_;
    std::string uri_;
    double seconds_ = 0;  // since the animation started
    int shownFrame_ = 0;
};

}  // namespace ScriptEngine
