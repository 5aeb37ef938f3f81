// The stage for stories: shows each step of a story on the layers that HierarchyBuilder has created, with its
// effects and sounds. The functions are explained in the base class, Stage.
#pragma once

#include "story/engine/loop/stage.h"

namespace ScriptEngine {

class AnimationEffect;
class AudioPlayer;
class BaseParticleEffect;
class ImageEffect;
class PrefabEffect;

class StoryStage : public Stage {
public:
    void SetConfig(const std::shared_ptr<const Config>& config) override;
    void Build(const std::shared_ptr<StoryBody>& story) override;  // sets the story whose animations it plays
    bool IsRunningEffect() const override;                         // whether the story must wait

    // Shows the pictures of the current step, one for each layer.
    void AssignStoryArticleImages(std::span<const std::shared_ptr<ArticleImage>> images) override;
    // Shows the step's particles, such as rain.
    void AssignStoryActParticles(const std::shared_ptr<ArticleImage>& image) override;
    // Plays the step's vector animations, one for each layer.
    void AssignStoryArticleAnimation(std::span<const std::shared_ptr<ArticleAnimation>> animations) override;
    // Shows the step's layouts (prefabs), one for each layer.
    void AssignStoryArticlePrefab(std::span<const std::shared_ptr<ArticlePrefab>> prefabs) override;
    // Carries out the step's orders, such as continuing without a tap.
    void AssignStoryArticlePlayer(const std::shared_ptr<ArticlePlayer>& player) override;
    // Starts the step's transitions, flashes and vibrations.
    void AssignStoryActEffect(const std::shared_ptr<ArticleCamera>& camera, bool mayVibrate) override;
    // Plays the step's music, sound effect and voice. Null stops a channel's sounds.
    void AssignStoryArticleSound(std::span<const std::shared_ptr<ArticleSound>> sounds) override;
    void AssignLoadingImage() override;  // replaces pictures, animations and layouts by the loading picture

    // Plays the movie over the stage. The story waits for its end.
    void PlayMovie(const std::shared_ptr<ArticleMovie>& movie, const std::function<void()>& done) override;
    void SetVolumes(const PlaySetting& setting) override;
    void StopMusicAndEffects() override;

    std::array<Ref<AudioPlayer>, CurrentUnits::SOUND_CHANNEL_COUNT> Channels;  // indexed by SoundSourceType

protected:
    void OnCreate() override;

private:
    // The effect of each layer, or null. An effect's object has the name of its layer.
    template <class Effect>
    using Layers = std::array<Ref<Effect>, CurrentUnits::LAYER_COUNT>;
    template <class Effect>
    Layers<Effect> FindLayers() const;

    Task<> PlayingMovie(std::string name, std::function<void()> done);  // shows the movie, then calls `done`

    Layers<ImageEffect> imageEffects_;
    Layers<PrefabEffect> prefabEffects_;
    Layers<AnimationEffect> animationEffects_;
    std::vector<BaseParticleEffect*> particleEffects_;  // owned by the stage's objects
    std::filesystem::path movieFolder_;
    TaskHandle movie_;  // the task that plays the movie
};

}  // namespace ScriptEngine
