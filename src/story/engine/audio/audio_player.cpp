/*
 * Keeps the channel's sounds in a map by name and moves from one to the next with fades. Play()
 * finds or loads the sound, starts it and then lets ApplyFade() fade it and end or silence the
 * others. SetConfig() must come first, since it supplies both the folders and the switch for
 * sounds.
 */
#include "story/engine/audio/audio_player.h"

#include "platform/scene/object.h"

#include "story/engine/site/config.h"

namespace ScriptEngine {

void AudioPlayer::SetConfig(std::shared_ptr<const Config> config) {
    config_ = std::move(config);
    // Without this, the folder of the previous configuration would still be searched, and searched
    // first.
    resources_.Clear();
    // Search the story's own sounds first: the app may have a sound of the same name.
    resources_.AddResource(std::make_unique<ResourceManager::StandardDirectory>(config_->TempAudioDir));
    resources_.AddResource(std::make_unique<ResourceManager::ResourceDirectory>());
}

void AudioPlayer::SetMasterVolume(float volume) {
    masterVolume_ = volume;
    for (const auto& [name, sound] : sounds_) {
        if (sound) sound->SetMasterVolume(volume);
    }
}

void AudioPlayer::Play(const std::shared_ptr<ArticleSound>& sound) {
    if (!config_ || config_->EnableBgm != Config::Tribool::TRUE) return;
    if (!sound) return Unload();
    SoundEntry& entry = Load(sound->Name.value_or(""));
    entry.Play();
    // Don't fade again if the next step of the story repeats the same fade.
    const auto act = sound->Search<ActSound>();
    // Compares pointers, not contents: an equal fade from another ActSound is applied. A step
    // without a fade leaves effect_ unchanged.
    if (act && std::exchange(effect_, act) != act) ApplyFade(act->Effect, entry);
}

void AudioPlayer::ApplyFade(SoundEffectType effect, SoundEntry& sound) {
    const bool fadesIn = effect == SoundEffectType::FADE_IN || effect == SoundEffectType::FADE_CROSS;
    if (effect == SoundEffectType::FADE_CROSS) {
        for (const auto& [name, other] : sounds_) {
            if (other && other.Get() != &sound) other->FadeOut(SecOut, sound);
        }
    } else {
        Unload(&sound, effect == SoundEffectType::FADE_OUT ? SecOut : SHORT_FADE);
    }
    if (effect == SoundEffectType::FADE_OUT) return sound.FadeOut(SecOut);
    // For effects without a fade in, 0 seconds sets the full level at once after loading, which
    // also brings back a sound that was faded out earlier.
    sound.FadeIn(fadesIn ? SecIn : 0);
}

SoundEntry& AudioPlayer::Load(const std::string& fileName) {
    // "music/rain.mp3" becomes "rain", so files that differ only in folder or extension share one
    // entry.
    const std::string name = std::filesystem::path(fileName).stem();
    Ref<SoundEntry>& sound = sounds_[name];
    if (!sound) {
        sound = Object::Create(name, &Host())->Add<SoundEntry>();
        sound->SetMasterVolume(masterVolume_);
        sound->Load(resources_.LoadAudio(fileName), IsLoop);
    }
    return *sound;
}

void AudioPlayer::Unload(SoundEntry* kept, float seconds) {
    // Forget the last fade, or the same ActSound wouldn't fade again after a full stop.
    if (!kept) effect_ = nullptr;
    std::erase_if(sounds_, [kept, seconds](const auto& entry) {
        SoundEntry* sound = entry.second.Get();
        if (sound && sound == kept) return false;
        if (sound) sound->End(seconds);
        return true;
    });
}

}  // namespace ScriptEngine
