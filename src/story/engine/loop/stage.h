// What the story handler asks of the stage. This one shows nothing and makes no sound, so that a story also
// runs without pictures; the hierarchy builder puts the real one beside the handler, on the same object.
#pragma once

#include "platform/scene/component.h"
#include "story/engine/site/config.h"
#include "story/engine/site/play_setting.h"
#include "story/model/units/current_units.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

class Stage : public Component {
public:
    // A new configuration: from here on sounds come from its TempAudioDir, and its DisplayFit holds.
    virtual void SetConfig(const std::shared_ptr<const Config>&) {}
    // A story is about to start: prepare its animations.
    virtual void Build(const std::shared_ptr<StoryBody>&) {}

    // Something moves, fades or plays that the story waits for.
    virtual bool IsRunningEffect() const { return false; }

    // One piece. What it has none of is cleared.
    virtual void AssignStoryArticleImages(std::span<const std::shared_ptr<ArticleImage>>) {}
    virtual void AssignStoryActParticles(const std::shared_ptr<ArticleImage>&) {}
    virtual void AssignStoryArticleAnimation(std::span<const std::shared_ptr<ArticleAnimation>>) {}
    virtual void AssignStoryArticlePrefab(std::span<const std::shared_ptr<ArticlePrefab>>) {}
    virtual void AssignStoryArticlePlayer(const std::shared_ptr<ArticlePlayer>&) {}
    virtual void AssignStoryActEffect(const std::shared_ptr<ArticleCamera>&, bool /*mayVibrate*/) {}
    virtual void AssignStoryArticleSound(std::span<const std::shared_ptr<ArticleSound>>) {}
    virtual void AssignLoadingImage() {}  // instead of all that is seen

    virtual void PlayMovie(const std::shared_ptr<ArticleMovie>&, const std::function<void()>& /*done*/) {}
    virtual void SetVolumes(const PlaySetting&) {}
    virtual void UnloadSounds() {}  // music and effects; a voice speaks to its end
};

}  // namespace ScriptEngine
