#include "story/engine/audio/audio_player.h"

#include "platform/scene/object.h"

#include "story/engine/site/config.h"

namespace ScriptEngine {

void AudioPlayer::SetConfig(std::shared_ptr<const Config> config) {
    Config_ = std::move(config);
    Resources_.Clear();
    Resources_.AddResource(std::make_unique<ResourceManager::ResourceDirectory>());
    Resources_.AddResource(std::make_unique<ResourceManager::StandardDirectory>(Config_->TempAudioDir));
}

void AudioPlayer::SetMasterVolume(float volume) {
    MasterVolume_ = volume;
    for (const auto& [name, sound] : Sounds_) {
        if (sound) sound->SetMasterVolume(volume);
    }
}

void AudioPlayer::Play(const std::shared_ptr<ArticleSound>& sound) {
    if (!Config_ || Config_->EnableBgm != Config::Tribool::TRUE) return;
    if (!sound) return Unload();
    SoundEntry& entry = Load(sound->Name.value_or(""));
    entry.Play();
    // A piece that repeats the act doesn't fade again.
    const auto act = sound->Search<ActSound>();
    if (act && std::exchange(Effect_, act) != act) Apply(act->Effect, entry);
}

void AudioPlayer::Apply(SoundEffectType effect, SoundEntry& sound) {
    const bool fadesIn = effect == SoundEffectType::FADE_IN || effect == SoundEffectType::FADE_CROSS;
    if (effect == SoundEffectType::FADE_CROSS) {
        for (const auto& [name, other] : Sounds_) {
            if (other && other.Get() != &sound) other->FadeOut(SecOut, sound);
        }
    } else {
        Unload(&sound, effect == SoundEffectType::FADE_OUT ? SecOut : RINGS_ON);
    }
    if (effect == SoundEffectType::FADE_OUT) return sound.FadeOut(SecOut);
    sound.FadeIn(fadesIn ? SecIn : 0);
}

SoundEntry& AudioPlayer::Load(const std::string& fileName) {
    const std::string name = std::filesystem::path(fileName).stem();
    Ref<SoundEntry>& sound = Sounds_[name];
    if (!sound) {
        sound = Object::Create(name, &Host())->Add<SoundEntry>();
        sound->SetMasterVolume(MasterVolume_);
        sound->Load(Resources_.LoadAudio(fileName), IsLoop);
    }
    return *sound;
}

void AudioPlayer::Unload(SoundEntry* spared, float seconds) {
    if (!spared) Effect_ = nullptr;
    std::erase_if(Sounds_, [spared, seconds](const auto& entry) {
        SoundEntry* sound = entry.second.Get();
        if (sound && sound == spared) return false;
        if (sound) sound->End(seconds);
        return true;
    });
}

}  // namespace ScriptEngine
