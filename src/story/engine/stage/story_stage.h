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
    void Build(const std::shared_ptr<StoryBody>& story) override;
    bool IsRunningEffect() const override;

    void AssignStoryArticleImages(std::span<const std::shared_ptr<ArticleImage>> images) override;
    void AssignStoryActParticles(const std::shared_ptr<ArticleImage>& image) override;
    void AssignStoryArticleAnimation(std::span<const std::shared_ptr<ArticleAnimation>> animations) override;
    void AssignStoryArticlePrefab(std::span<const std::shared_ptr<ArticlePrefab>> prefabs) override;
    void AssignStoryArticlePlayer(const std::shared_ptr<ArticlePlayer>& player) override;
    void AssignStoryActEffect(const std::shared_ptr<ArticleCamera>& camera, bool mayVibrate) override;
    void AssignStoryArticleSound(std::span<const std::shared_ptr<ArticleSound>> sounds) override;
    void AssignLoadingImage() override;

    void PlayMovie(const std::shared_ptr<ArticleMovie>& movie, const std::function<void()>& done) override;
    void SetVolumes(const PlaySetting& setting) override;
    void StopMusicAndEffects() override;

    std::array<Ref<AudioPlayer>, CurrentUnits::SOUND_CHANNEL_COUNT> Channels;

protected:
    void OnCreate() override;

private:
    // The effect of each layer, or null.
    template <class Effect>
    using Layers = std::array<Ref<Effect>, CurrentUnits::LAYER_COUNT>;
    template <class Effect>
    Layers<Effect> FindLayers() const;

    Task<> PlayingMovie(std::string name, std::function<void()> done);

    Layers<ImageEffect> imageEffects_;
    Layers<PrefabEffect> prefabEffects_;
    Layers<AnimationEffect> animationEffects_;
    std::vector<BaseParticleEffect*> particleEffects_;  // owned by the stage's objects
    std::filesystem::path movieFolder_;
    TaskHandle movie_;
};

}  // namespace ScriptEngine
