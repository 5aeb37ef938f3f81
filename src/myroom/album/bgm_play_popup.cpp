// A popup that plays a piece of music until the reader closes it. Album::PlayMusic opens it.

#include "core/sound/tc_sound_utility.h"
#include "interfaces/myroom.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/calls/server_sounds.h"
#include "shell/popups/common_popup_manager.h"

using namespace Tacet::TcSoundUtility;

namespace {

constexpr float kFade = 0.2f;  // seconds in which the music fades in or out

class BgmPlayPopup : public Component {
public:
    void LocalBgmPlay(const std::string& path, ServerSounds::SoundKind place) { Start(Play(path, place)); }

    // If the music is still loading, it doesn't start.
    void OnCloseButton() {
        Tacet::TcSoundUtility::Stop(SoundType::BGM, kFade);
        CommonPopupManager::Close(Host());
        StopAllTasks();
    }

private:
    Task<> Play(std::string path, ServerSounds::SoundKind place) {
        const bool isPlaying = co_await ServerSounds::PlayMusic(
            path, place, {.isCrossFade = true, .isLoop = true, .fadeTime = kFade});
        if (isPlaying)
            Host().Child("BgmPanel/Record")->Get<TweenRotation>()->SetEnabled(true);
        else
            CommonPopupManager::Close(Host());
    }
};

const auto type =
    ComponentType<BgmPlayPopup>("BgmPlayPopup").Method("OnCloseButton", &BgmPlayPopup::OnCloseButton);

}  // namespace

void Album::PlayMusic(const std::string& path, DIRECTORY_TYPE kind, std::function<void()> closed) {
    using ServerSounds::SoundKind;
    CommonPopupManager::ShowPopup<BgmPlayPopup>("Prefabs/Popup/BgmPlayPopup", std::move(closed))
        ->LocalBgmPlay(path, kind == DIRECTORY_TYPE::MYROOM ? SoundKind::Room : SoundKind::Music);
}
