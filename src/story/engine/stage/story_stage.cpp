/*
 * Hands each step of a story to the effects and sound channels of the stage. OnCreate looks up the
 * effects once and files them by layer; the Assign functions then give each layer its unit, or
 * null if the step has none for it. Screen-wide effects are reached through their singletons and
 * left out if they don't exist. SetConfig must come before PlayMovie, which takes its folder from
 * there. A movie runs as a task that waits for the running effects before it reports that it is
 * done.
 */
#include "story/engine/stage/story_stage.h"

#include "core/storage/file_utility.h"
#include "platform/device/vibration.h"
#include "platform/files/files.h"
#include "platform/movie/film_screen.h"
#include "story/engine/audio/audio_effect_player.h"
#include "story/engine/audio/audio_player.h"
#include "story/engine/resources/texture_manager.h"
#include "story/engine/stage/animation_effect.h"
#include "story/engine/stage/blind_effect.h"
#include "story/engine/stage/display_manager.h"
#include "story/engine/stage/flash_effect.h"
#include "story/engine/stage/hierarchy_builder.h"
#include "story/engine/stage/image_effect.h"
#include "story/engine/stage/particle_effect.h"
#include "story/engine/stage/player_effect.h"
#include "story/engine/stage/prefab_effect.h"

namespace ScriptEngine {
namespace {

constexpr char BG_LOADING_NAME[] = "bg_loading";
constexpr char FILM_ENDING[] = ".mp4";
// Seconds. The picture fades in slowly, so that it doesn't flash if a chapter loads at once.
constexpr float LOADING_FADE = 1;

// Gives null past the end, so that callers can go through all their layers or channels even if the
// step has fewer units.
template <class Unit>
std::shared_ptr<Unit> At(std::span<const std::shared_ptr<Unit>> units, std::size_t index) {
    return index < units.size() ? units[index] : nullptr;
}

template <class T>
constexpr std::size_t IndexOf(T value) {
    return static_cast<std::size_t>(value);
}

// The defaults mean that nothing is ordered, which is also what a step without a camera gets.
struct CameraOrders {
    CameraEffectType transition = CameraEffectType::NONE;
    bool flashes = false;
    bool vibrates = false;
};

// If there are several transitions, only the last one is shown.
CameraOrders ReadOrders(const ArticleCamera& camera) {
    CameraOrders orders;
    for (const std::shared_ptr<Unit>& unit : camera.Units) {
        const auto* act = unit->As<ActEffect>();
        if (!act) continue;
        orders.vibrates |= act->Device == DeviceEffectType::VIBRATION;
        // A flash is noted apart from the transitions, so one step can have both. NONE doesn't
        // cancel an earlier transition: with transition A, FLASH, B and NONE, the result is a
        // flash and B.
        if (act->Camera == CameraEffectType::FLASH) {
            orders.flashes = true;
        } else if (act->Camera != CameraEffectType::NONE) {
            orders.transition = act->Camera;
        }
    }
    return orders;
}

}  // namespace

template <class Effect>
StoryStage::Layers<Effect> StoryStage::FindLayers() const {
    Layers<Effect> layers;
    for (Effect* effect : Host().All<Effect>(SearchScope::All)) {
        // The object's name, read as a FarType, gives the index, so the names must match the enum
        // and its values must stay below LAYER_COUNT. Layers without such an effect stay null, and
        // callers check for that.
        layers[IndexOf(String2Enum<FarType>(effect->Host().Name()))] = effect;
    }
    return layers;
}

// The objects of the stage must exist by now, because the effects are looked up only here.
void StoryStage::OnCreate() {
    // AssignLoadingImage refers to this picture by its name.
    TextureManager::LoadFromResources(BG_LOADING_NAME);
    imageEffects_ = FindLayers<ImageEffect>();
    prefabEffects_ = FindLayers<PrefabEffect>();
    animationEffects_ = FindLayers<AnimationEffect>();
    particleEffects_ = Host().All<BaseParticleEffect>(SearchScope::All);
}

void StoryStage::Build(const std::shared_ptr<StoryBody>& story) {
    for (const Ref<AnimationEffect>& effect : animationEffects_) {
        if (effect) effect->Build(story);
    }
}

void StoryStage::SetConfig(const std::shared_ptr<const Config>& config) {
    // Movies are looked up in the same folder as the temporary audio files.
    movieFolder_ = config->TempAudioDir;
    for (const Ref<AudioPlayer>& channel : Channels) {
        if (channel) channel->SetConfig(config);
    }
    if (auto* effects = AudioEffectPlayer::Singleton()) effects->SetConfig(config);
    auto* display = DisplayManager::Singleton();
    const auto* builder = HierarchyBuilder::Singleton();
    if (display && builder) display->Adjust(*config, builder->GetCameras());
}

// Flashes, particles, prefabs and sounds don't count as running, so PlayingMovie doesn't wait for
// them.
bool StoryStage::IsRunningEffect() const {
    const auto* blind = BlindEffect::Singleton();
    const auto isActive = [](const auto& effect) { return effect && effect->IsActive(); };
    return FilmScreen::IsOpen() || isActive(blind) || std::ranges::any_of(imageEffects_, isActive) ||
           std::ranges::any_of(animationEffects_, isActive);
}

void StoryStage::AssignStoryArticleImages(std::span<const std::shared_ptr<ArticleImage>> images) {
    // Goes through the layers, not the pictures, so a layer beyond the end of the span is set up
    // with null. AssignLoadingImage relies on this when it passes a single picture.
    for (std::size_t i = 0; i < imageEffects_.size(); ++i) {
        if (imageEffects_[i]) imageEffects_[i]->Setup(At(images, i));
    }
}

void StoryStage::AssignLoadingImage() {
    const auto image = std::make_shared<ArticleImage>();
    image->Name = BG_LOADING_NAME;
    image->UnitsAdd(std::make_shared<ActFix>());
    const auto fade = std::make_shared<ActColorSequence>();
    fade->Span = LOADING_FADE;
    // From opaque black to full colour, over LOADING_FADE seconds.
    fade->Passes = {{0, 0, 0, 1}, {1, 1, 1, 1}};
    image->UnitsAdd(fade);
    AssignStoryArticleImages(std::span(&image, 1));
    // These two functions stop at the end of the shorter list, so it takes a full array of nulls
    // to reach each layer. An empty span would leave the old animations and prefabs in place.
    AssignStoryArticleAnimation(std::array<std::shared_ptr<ArticleAnimation>, CurrentUnits::LAYER_COUNT>{});
    AssignStoryArticlePrefab(std::array<std::shared_ptr<ArticlePrefab>, CurrentUnits::LAYER_COUNT>{});
}

// If a picture has several acts for one type of particles, only the last one is applied.
void StoryStage::AssignStoryActParticles(const std::shared_ptr<ArticleImage>& image) {
    const PictureRef picture = image ? TextureManager::Get(image->Name.value_or("")) : nullptr;
    for (BaseParticleEffect* effect : particleEffects_) {
        const ActParticles* wanted = nullptr;
        // The loop runs over a copy of the list, but the image still owns the units, so `wanted`
        // stays valid after the loop. Without an image, each effect gets a null picture and null
        // act.
        for (const auto& unit : image ? image->Units : std::vector<std::shared_ptr<Unit>>()) {
            const auto* act = unit->As<ActParticles>();
            if (act && act->Type == effect->Type()) wanted = act;
        }
        effect->On(picture, wanted);
    }
}

void StoryStage::AssignStoryArticleAnimation(std::span<const std::shared_ptr<ArticleAnimation>> animations) {
    for (std::size_t i = 0; i < std::min(animations.size(), animationEffects_.size()); ++i) {
        if (animationEffects_[i]) animationEffects_[i]->On(animations[i]);
    }
}

void StoryStage::AssignStoryArticlePrefab(std::span<const std::shared_ptr<ArticlePrefab>> prefabs) {
    for (std::size_t i = 0; i < std::min(prefabs.size(), prefabEffects_.size()); ++i) {
        if (prefabEffects_[i]) prefabEffects_[i]->On(prefabs[i]);
    }
}

void StoryStage::AssignStoryArticlePlayer(const std::shared_ptr<ArticlePlayer>& player) {
    if (auto* effect = PlayerEffect::Singleton()) effect->Setup(player);
}

void StoryStage::AssignStoryActEffect(const std::shared_ptr<ArticleCamera>& camera, bool mayVibrate) {
    const CameraOrders orders = camera ? ReadOrders(*camera) : CameraOrders{};
    if (auto* blind = BlindEffect::Singleton()) {
        // A step without a transition turns the previous one off, and the flash below is treated
        // in the same way.
        orders.transition == CameraEffectType::NONE ? blind->Off() : blind->On(orders.transition);
    }
    if (auto* flash = FlashEffect::Singleton()) orders.flashes ? flash->On() : flash->Off();
    if (orders.vibrates && mayVibrate) Service<Vibration>().Vibrate();
}

void StoryStage::AssignStoryArticleSound(std::span<const std::shared_ptr<ArticleSound>> sounds) {
    // A channel without a sound in this step is given null.
    for (std::size_t i = 0; i < Channels.size(); ++i) {
        if (Channels[i]) Channels[i]->Play(At(sounds, i));
    }
}

void StoryStage::PlayMovie(const std::shared_ptr<ArticleMovie>& movie, const std::function<void()>& done) {
    // Stops the task of the previous movie first, so that two don't run side by side. If `movie`
    // is null, that is all that happens, and `done` isn't called.
    movie_.Stop();
    if (movie) movie_ = Start(PlayingMovie(movie->Name.value_or(""), done));
}

// The parameters are values because the task outlives the call: references could dangle after the
// first wait.
Task<> StoryStage::PlayingMovie(std::string name, std::function<void()> done) {
    const auto file = Files::ResolveInside(movieFolder_, name);
    const Ref<AudioPlayer>& music = Channels[IndexOf(SoundSourceType::BGM)];
    // Without a usable file the film is skipped, but `done` is still called, so the story can go
    // on.
    if (file && file->extension() == FILM_ENDING) {
        const Film::End end = co_await FilmScreen::Show(*file, music ? music->MasterVolume() : 1);
        if (!Film::WasIntact(end)) FileUtility::DeleteFile(*file);  // damaged: will be downloaded again
    }
    // At least one frame passes even if nothing runs, so `done` is never called from within
    // PlayMovie.
    do {
        co_await NextFrame{};
    } while (IsRunningEffect());
    if (done) done();
}

void StoryStage::SetVolumes(const PlaySetting& setting) {
    // In the order of Channels, which must not have more entries than this array.
    const std::array volumes{setting.MusicVolume(), setting.SeVolume, setting.VoiceVolume};
    for (std::size_t i = 0; i < Channels.size(); ++i) {
        if (Channels[i]) Channels[i]->SetMasterVolume(volumes[i]);
    }
    if (auto* effects = AudioEffectPlayer::Singleton()) effects->SetPlaySetting(setting);
}

void StoryStage::StopMusicAndEffects() {
    for (const SoundSourceType source : {SoundSourceType::BGM, SoundSourceType::SE}) {
        // Each channel is unloaded with its own SecOut. The other channels are left alone.
        if (const Ref<AudioPlayer>& channel = Channels[IndexOf(source)])
            channel->Unload(nullptr, channel->SecOut);
    }
}

}  // namespace ScriptEngine
