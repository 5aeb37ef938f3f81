/*
 * Turns sound requests into coroutines that find or load a clip, then hand it to the player
 * container of its type. Loaded clips are cached by name in audioClipInfos_. playName_ holds the
 * latest request of each type, and it decides whether music that took time to load may still
 * start.
 */
#include "core/sound/tc_sound_manager.h"

#include "core/net/tc_app_config.h"
#include "core/sound/built_in_sounds.h"
#include "platform/files/data_folder.h"
#include "platform/files/files.h"
#include "platform/log.h"
#include "platform/scene/object.h"

namespace Tacet::Core {

namespace {

std::optional<std::filesystem::path> DownloadedFile(std::string_view name, TcSoundUtility::SoundType type) {
    if (DataFolder::Path().empty()) return std::nullopt;
    const auto folder = DataFolder::Path() / TcAppConfig::DOWNLOAD_AUDIO_CLIP_DIRECTORY / EnumName(type);
    auto file = Files::ResolveInside(folder, name);
    std::error_code error;
    return file && std::filesystem::is_regular_file(*file, error) ? file : std::nullopt;
}

}  // namespace

// Also called by Play() when players are gone, so it first removes what is left of the old ones.
// The cached clips stay.
void TcSoundManager::Initialize() {
    Host().SurviveScenes();
    Host().DestroyChildren();
    playName_.clear();
    soundPlayerContainer_.clear();
    for (const SoundType type : {SoundType::SE, SoundType::BGM})
        soundPlayerContainer_[type].Initialize(Host(), type);
}

void TcSoundManager::SetSound(std::string fileName, SoundType type, BGMOption option) {
    Start(Play(std::move(fileName), type, option, nullptr));
}

void TcSoundManager::SetSound(std::shared_ptr<AudioClip> audioClip, SoundType type, BGMOption option) {
    if (!audioClip) return;
    std::string name = audioClip->Name();
    Start(Play(std::move(name), type, option, std::move(audioClip)));
}

void TcSoundManager::Stop(SoundType type, float fadeTime) {
    soundPlayerContainer_[type].Stop(fadeTime);
    // Clearing the name also cancels music that is still loading: Play() then finds a different
    // name and gives up.
    playName_[type].clear();
}

void TcSoundManager::UnloadSoundClips(bool isAll) {
    if (isAll) playName_.clear();
    std::erase_if(audioClipInfos_,
                  [this](const auto& entry) { return entry.first != playName_[entry.second->type]; });
}

Task<> TcSoundManager::Play(std::string name, SoundType type, BGMOption option,
                            std::shared_ptr<AudioClip> clip) {
    const bool isMusic = type == SoundType::BGM;
    if (!soundPlayerContainer_[type].NullCheck()) Initialize();
    if (isMusic && playName_[type] == name && soundPlayerContainer_[type].IsPlaying()) co_return;
    // Must be set before the wait, because the check after it compares against this name. Effects
    // skip that check, so several can load and play at once.
    playName_[type] = name;
    const auto info = co_await Register(name, type, option, std::move(clip));
    // While it was loading, the app may have started other music or stopped the music.
    if (isMusic && playName_[type] != name) co_return;
    soundPlayerContainer_[type].Play(info);
}

Task<std::shared_ptr<AudioClipInfo>> TcSoundManager::Register(std::string name, SoundType type,
                                                              BGMOption option,
                                                              std::shared_ptr<AudioClip> clip) {
    // For a new name this inserts a null entry. It is replaced below before any co_await, so
    // UnloadSoundClips(), which dereferences every entry, doesn't meet it.
    const std::shared_ptr<AudioClipInfo> known = audioClipInfos_[name];
    // An entry of the other type, without a clip or with a damaged one is replaced. A sound that
    // failed to load is therefore tried again at the next request.
    if (known && known->type == type && known->clip && !known->clip->IsDamaged()) {
        known->option = option;
        co_return known;
    }
    const auto info = std::make_shared<AudioClipInfo>(AudioClipInfo{name, type, option, clip});
    audioClipInfos_[name] = info;
    if (!clip) info->clip = co_await LoadAudioClip(name, type);
    while (clip && clip->State() == AudioClip::LoadState::Loading) co_await NextFrame{};
    co_return info;
}

Task<std::shared_ptr<AudioClip>> TcSoundManager::LoadAudioClip(std::string name, SoundType type) {
    std::shared_ptr<AudioClip> clip;
    if (const auto file = DownloadedFile(name, type)) {
        clip = AudioClip::Load(*file);
    } else {
        // Without ".mp3", find() returns npos and the whole name stays. As music, "MyRoom/x.mp3"
        // becomes "Audio/BGM/MyRoom/x".
        const std::string_view resource = std::string_view(name).substr(0, name.find(".mp3"));
        clip = BuiltInSounds::Load(fmt::format("Audio/{}/{}", EnumName(type), resource));
    }
    while (clip && clip->State() == AudioClip::LoadState::Loading) co_await NextFrame{};
    if (clip && clip->State() == AudioClip::LoadState::Failed) clip = nullptr;
    if (clip)
        clip->SetName(name);
    else
        Log::Info("【TACET】[TcSound] file is NotFound : {}", name);
    co_return clip;
}

}  // namespace Tacet::Core
