/*
 * Plays a game's music in a loop and its sound effects once each. The volumes come from the
 * settings of the running story's handler, so without a handler neither starts.
 */
#include "seekstory/screens/seek_story_sound_player.h"

#include "core/sound/built_in_sounds.h"
#include "platform/scene/component_types.h"
#include "platform/sound/audio_source.h"
#include "story/engine/loop/story_handler.h"

using ScriptEngine::StoryHandler;

namespace Pirou::SeekStory {

void SeekStorySoundPlayer::PlayBGM(const std::filesystem::path& file) {
    auto* story = StoryHandler::Singleton();
    if (!story) return;
    // Silences the story first, so that its music doesn't play along with the game's.
    if (auto* stage = story->Get<ScriptEngine::Stage>()) stage->StopMusicAndEffects();
    // Later calls get the same source again, so new music replaces the old instead of joining it.
    auto* music = GetOrAdd<AudioSource>();
    music->SetLoop(true);
    music->SetVolume(story->Setting()->MusicVolume());
    music->SetClip(AudioClip::Load(file));
    music->Play();
}

void SeekStorySoundPlayer::StopBGM() {
    constexpr float kFade = 2;  // seconds, as at the end of a story
    auto* music = GetOrAdd<AudioSource>();
    music->Stop(kFade);
    music->SetClip(nullptr);
}

void SeekStorySoundPlayer::PlaySE(std::string_view name) {
    auto* story = StoryHandler::Singleton();
    const auto clip = story ? BuiltInSounds::Load(fmt::format("Audio/SE/{}", name)) : nullptr;
    // This check covers both cases, an unknown sound and a missing story, so `story` can be used
    // below.
    if (!clip) return;
    // The volume of the music's source may be 0, so effects have their own source.
    auto* effects = Host().Child("Effects")->GetOrAdd<AudioSource>();
    effects->SetVolume(story->Setting()->SeVolume);
    effects->PlayOnce(clip);
}

static const auto type = ComponentType<SeekStorySoundPlayer>("SeekStory.SoundPlayer");

}  // namespace Pirou::SeekStory
