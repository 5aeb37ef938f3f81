// Hands what the player's current piece holds to the stage and to the reader's screen. The story handler is
// based on it, and decides when a piece is due.
#pragma once

#include "platform/scene/component.h"
#include "story/model/units/scrolling.h"

namespace ScriptEngine {

class AnimationEffect;
class AudioPlayer;
class DelegateEngine2Site;
class ImageEffect;
class MoviePlayer;
class Player;
class PlaySetting;
class PrefabEffect;
class TextProgress;

class PieceAssignment : public Component {
public:
    // Everything that the current piece holds; in novel mode the whole block up to the next question.
    void AssignStoryUnits();

    // One for each layer; the layers beyond the list are cleared.
    void AssignStoryArticleImages(std::span<const std::shared_ptr<ArticleImage>> images);
    void AssignLoadingImage();
    void AssignStoryArticleText(const std::shared_ptr<ArticleText>& text);
    void AssignStoryActParticles(const std::shared_ptr<ArticleImage>& image);
    void AssignStoryArticleAnimation(std::span<const std::shared_ptr<ArticleAnimation>> animations);
    void AssignStoryArticlePrefab(std::span<const std::shared_ptr<ArticlePrefab>> prefabs);
    void AssignStoryArticlePlayer(const std::shared_ptr<ArticlePlayer>& player);
    void AssignStoryActEffect(const std::shared_ptr<ArticleCamera>& camera);
    void AssignStoryArticleMovie(const std::shared_ptr<ArticleMovie>& movie);
    // Music, effect and voice. A channel without a sound falls silent.
    void AssignStoryArticleSound(std::span<const std::shared_ptr<ArticleSound>> sounds);

    void PlayMovieDefault(const std::shared_ptr<ArticleMovie>& movie, const std::function<void()>& done);
    void OnPlayedMovie() { MoveNextUnit(); }

    NovelBlockData LoadToSelector();
    ChatBlockData ChatLoadToSelector();

    // The text options and the volumes, after every change of speed or settings.
    void AssignTextStream();

    // The builder fills these in.
    Ref<AudioPlayer> AudioPlayerBgm, AudioPlayerSe, AudioPlayerVoice;
    std::map<TinyFarType, Ref<MoviePlayer>> MoviePlayers;

    // The handler makes these when it starts, and keeps them.
    std::shared_ptr<ScriptEngine::Player> Player;
    std::shared_ptr<DelegateEngine2Site> Engine2Site;

protected:
    virtual void MoveNextUnit() = 0;
    virtual void OnSelectChoice(int index) = 0;
    virtual void OnEndStory() = 0;

    // Finds the scene's effects: each is named after its layer.
    void InitializeImages();
    void InitializeAnimations();
    void InitializePrefabs();
    // Whether a transition, a picture or an animation holds the story.
    bool IsStageActive() const;

    std::shared_ptr<TextProgress> _Progress;
    std::shared_ptr<PlaySetting> _Setting;

    template <class Effect>
    using Layers = std::array<Ref<Effect>, CurrentUnits::LAYERS>;
    Layers<ImageEffect> _ImageEffects;
    Layers<AnimationEffect> _AnimationEffects;
    Layers<PrefabEffect> _PrefabEffects;

private:
    SelectChoiceHandler ChoiceHandler();
    void AssignSelector();
    template <class Block>
    void FinishBlock(Block& block);
};

}  // namespace ScriptEngine
