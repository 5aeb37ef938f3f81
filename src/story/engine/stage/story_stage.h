// The stage on which stories play: hands what a piece holds to the layers, effects and sounds that the
// hierarchy builder has made.
#pragma once

#include "story/engine/loop/stage.h"

namespace ScriptEngine {

class AudioPlayer;
class ImageEffect;
class PrefabEffect;

class StoryStage : public Stage {
public:
    void SetConfig(const std::shared_ptr<const Config>& config) override;
    bool IsRunningEffect() const override;

    void AssignStoryArticleImages(std::span<const std::shared_ptr<ArticleImage>> images) override;
    void AssignStoryArticlePrefab(std::span<const std::shared_ptr<ArticlePrefab>> prefabs) override;
    void AssignStoryArticlePlayer(const std::shared_ptr<ArticlePlayer>& player) override;
    void AssignStoryActEffect(const std::shared_ptr<ArticleCamera>& camera, bool mayVibrate) override;
    void AssignStoryArticleSound(std::span<const std::shared_ptr<ArticleSound>> sounds) override;
    void AssignLoadingImage() override;

    // There is no player for movies yet: one is over at once, and the story goes on.
    void PlayMovie(const std::shared_ptr<ArticleMovie>& movie, const std::function<void()>& done) override;
    void SetVolumes(const PlaySetting& setting) override;
    void UnloadSounds() override;

    std::array<Ref<AudioPlayer>, CurrentUnits::SOUND_CHANNELS> Channels;  // by SoundSourceType

protected:
    void OnCreate() override;

private:
    // One for each layer that has such an effect: its object is named after the layer.
    template <class Effect>
    using Layers = std::array<Ref<Effect>, CurrentUnits::LAYERS>;
    template <class Effect>
    Layers<Effect> FindLayers() const;

    Task<> EndingMovie(std::function<void()> done);

    Layers<ImageEffect> _ImageEffects;
    Layers<PrefabEffect> _PrefabEffects;
    TaskHandle movie_;
};

}  // namespace ScriptEngine
