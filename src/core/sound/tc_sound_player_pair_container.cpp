/*
 * Creates two players as child objects and sends each new sound to the main one. A cross-fade
 * swaps their roles, while stop, volume and mute go to both. Initialize() must run before Play(),
 * which uses the players without checking them.
 */
#include "core/sound/tc_sound_player_pair_container.h"

#include "core/sound/tc_sound_utility.h"
#include "platform/scene/object.h"

namespace Tacet::Core {

void TcSoundPlayerPairContainer::Initialize(Object& parent, TcSoundUtility::SoundType type) {
    for (const PAIR pair : {PAIR::FIRST, PAIR::SECOND}) {
        const std::string name = fmt::format("{}{}", EnumName(type), EnumName(pair));
        auto* player = Object::Create(name, &parent)->Add<TcSoundPlayer>();
        container_[pair] = player;
        // Sets up the audio source that the next two calls need.
        player->Initialize();
        player->SetVolume(TcSoundUtility::GetVolume(type));
        player->SetMute(TcSoundUtility::GetMute(type));
    }
}

bool TcSoundPlayerPairContainer::NullCheck() const {
    // all_of is true for an empty map, so the state before Initialize() needs its own test.
    return !container_.empty() &&
           std::ranges::all_of(container_, [](const auto& entry) { return static_cast<bool>(entry.second); });
}

bool TcSoundPlayerPairContainer::IsPlaying() const {
    return NullCheck() &&
           std::ranges::any_of(container_, [](const auto& entry) { return entry.second->IsPlaying(); });
}

void TcSoundPlayerPairContainer::Play(std::shared_ptr<const AudioClipInfo> audioClipInfo) {
    // With a fadeTime of 2, the old player fades out for 2 seconds while the other fades in.
    // Without a cross-fade, one player does both in turn, taking 4 seconds.
    if (audioClipInfo->type == TcSoundUtility::SoundType::BGM && audioClipInfo->option.isCrossFade) {
        container_[main_]->ForceStop(audioClipInfo->option.fadeTime);
        main_ = main_ == PAIR::FIRST ? PAIR::SECOND : PAIR::FIRST;
    }
    // A fade-out in progress would end the new sound, too.
    if (container_[main_]->IsFading()) container_[main_]->ForceStop(0);
    container_[main_]->PlayAsync(std::move(audioClipInfo));
}

void TcSoundPlayerPairContainer::Stop(float fadeTime) {
    for (const auto& [pair, player] : container_) {
        if (player) player->ForceStop(fadeTime);
    }
}

void TcSoundPlayerPairContainer::SetVolume(float volume) {
    for (const auto& [pair, player] : container_) {
        if (player) player->SetVolume(volume);
    }
}

void TcSoundPlayerPairContainer::SetMute(bool mute) {
    for (const auto& [pair, player] : container_) {
        if (player) player->SetMute(mute);
    }
}

}  // namespace Tacet::Core
