#include "myroom/album/bgm_play_popup.h"

#include "myroom/album.h"
#include "platform/scene/types.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"

using namespace Tacet::TcSoundUtility;

namespace {

constexpr float kFade = 0.2f;  // seconds

BGMOption CrossFade(bool isLoop) { return {.isCrossFade = true, .isLoop = isLoop, .fadeTime = kFade}; }

}  // namespace

void Album::PlayMusic(const std::string& path, Music kind) {
    using ServerSounds::Place;
    const Object* popup = CommonPopupManager::ShowPopup("Prefabs/Popup/BgmPlayPopup");
    popup->Get<BgmPlayPopup>()->LocalBgmPlay(path, kind == Music::OfRoom ? Place::Room : Place::Music);
}

void BgmPlayPopup::LocalBgmPlay(const std::string& path, ServerSounds::Place place) {
    before_ = GetSounding(SoundType::BGM);
    Start(Play(path, place));
}

Task<> BgmPlayPopup::Play(std::string path, ServerSounds::Place place) {
    const bool isPlaying = co_await ServerSounds::PlayMusic(path, place, CrossFade(true));
    if (isPlaying)
        Host().Child("BgmPanel/Record")->Get<TweenRotation>()->SetEnabled(true);
    else
        CommonPopupManager::Close(Host());
}

// Also while the music is still on its way: then it doesn't begin any more.
void BgmPlayPopup::OnCloseButton() {
    if (before_) {
        Tacet::TcSoundUtility::Play(before_->name, SoundType::BGM, CrossFade(before_->option.isLoop));
    } else {
        Tacet::TcSoundUtility::Stop(SoundType::BGM, kFade);
    }
    CommonPopupManager::Close(Host());
    StopAllTasks();
}

static const auto type =
    ComponentType<BgmPlayPopup>("BgmPlayPopup").Method("OnCloseButton", &BgmPlayPopup::OnCloseButton);
