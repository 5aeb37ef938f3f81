// The interface from the story handler to the stage. This base class shows and plays nothing, so that a story
// can also run without pictures. HierarchyBuilder adds the real stage, StoryStage, to the handler's object.
#pragma once

#include "platform/scene/component.h"
#include "story/engine/site/config.h"
#include "story/engine/site/play_setting.h"
#include "story/model/units/current_units.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

class Stage : public Component {
public:
    // Applies a new configuration, such as its TempAudioDir and DisplayFit.
    virtual void SetConfig(const std::shared_ptr<const Config>&) {}
    // Prepares the animations of a story that is about to start.
    virtual void Build(const std::shared_ptr<StoryBody>&) {}

    // Whether the story must wait for an animation, a transition or a movie.
    virtual bool IsRunningEffect() const { return false; }

    // Shows the pictures of the current step, one for each layer. Null clears a layer.
    virtual void AssignStoryArticleImages(std::span<const std::shared_ptr<ArticleImage>>) {}
    // Shows the step's particles, such as rain. Null removes them.
    virtual void AssignStoryActParticles(const std::shared_ptr<ArticleImage>&) {}
    // Plays the step's vector animations, one for each layer.
    virtual void AssignStoryArticleAnimation(std::span<const std::shared_ptr<ArticleAnimation>>) {}
    // Shows the step's layouts, one for each layer.
    virtual void AssignStoryArticlePrefab(std::span<const std::shared_ptr<ArticlePrefab>>) {}
    // Carries out the step's orders, such as continuing without a tap.
    virtual void AssignStoryArticlePlayer(const std::shared_ptr<ArticlePlayer>&) {}
    // Starts the step's transitions, flashes and vibrations.
    virtual void AssignStoryActEffect(const std::shared_ptr<ArticleCamera>&, bool /*mayVibrate*/) {}
    // Plays the step's music, sound effect and voice. Null stops a channel's sounds.
    virtual void AssignStoryArticleSound(std::span<const std::shared_ptr<ArticleSound>>) {}
    virtual void AssignLoadingImage() {}  // replaces pictures, animations and layouts by the loading picture

    // Plays the movie, then calls `done`, even if the movie's file is missing. If the movie is null, does
    // neither.
    virtual void PlayMovie(const std::shared_ptr<ArticleMovie>&, const std::function<void()>& /*done*/) {}
    virtual void SetVolumes(const PlaySetting&) {}
    virtual void StopMusicAndEffects() {}  // fades them out; a voice plays to its end
};

}  // namespace ScriptEngine
