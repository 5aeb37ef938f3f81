#include "story/engine/audio/audio_player.h"

#include "platform/scene/object.h"

#include "story/engine/site/config.h"

namespace ScriptEngine {

void AudioPlayer::SetConfig(std::shared_ptr<const Config> config) {
    _Config = std::move(config);
    _Resources.Clear();
    _Resources.AddResource(std::make_unique<ResourceManager::ResourceDirectory>());
    _Resources.AddResource(std::make_unique<ResourceManager::StandardDirectory>(_Config->TempAudioDir));
}

void AudioPlayer::SetMasterVolume(float volume) {
    _MasterVolume = volume;
    for (const auto& [name, sound] : _Sounds) {
        if (sound) sound->SetMasterVolume(volume);
    }
}

void AudioPlayer::Play(const std::shared_ptr<ArticleSound>& sound) {
    if (!_Config || _Config->EnableBgm != Config::Tribool::TRUE) return;
    if (!sound) return Unload();
    const std::string fileName = sound->Name.value_or("");
    const bool isNew = !_Sounds.contains(std::filesystem::path(fileName).stem());
    SoundEntry& entry = Load(fileName);
    entry.Play();
    // A piece that repeats the act doesn't fade again.
    const auto act = sound->Search<ActSound>();
    if (act && std::exchange(_Effect, act) != act) Apply(act->Effect, entry, isNew);
}

void AudioPlayer::Apply(SoundEffectType effect, SoundEntry& sound, bool isNew) {
    const bool fadesIn = effect == SoundEffectType::FADE_IN || effect == SoundEffectType::FADE_CROSS;
    if (effect == SoundEffectType::FADE_CROSS) {
        for (const auto& [name, other] : _Sounds) {
            if (other && other.Get() != &sound) other->FadeOut(SecOut, sound);
        }
    } else {
        Unload(&sound);
    }
    if (effect == SoundEffectType::FADE_OUT) return sound.FadeOut(SecOut);
    if (fadesIn && isNew) sound.Silence();
    sound.FadeIn(fadesIn ? SecIn : 0);
}

SoundEntry& AudioPlayer::Load(const std::string& fileName) {
    const std::string name = std::filesystem::path(fileName).stem();
    Ref<SoundEntry>& sound = _Sounds[name];
    if (!sound) {
        sound = Object::Create(name, &Host())->Add<SoundEntry>();
        sound->SetMasterVolume(_MasterVolume);
        sound->Load(_Resources.LoadAudio(fileName), IsLoop);
    }
    return *sound;
}

void AudioPlayer::Unload(SoundEntry* spared) {
    if (!spared) _Effect = nullptr;
    std::erase_if(_Sounds, [spared](const auto& entry) {
        SoundEntry* sound = entry.second.Get();
        if (sound && sound == spared) return false;
        if (sound) sound->Host().Destroy();
        return true;
    });
}

}  // namespace ScriptEngine
