// Checks on the title screen before the reader can start.
#include "core/device/tc_plugin.h"
#include "core/storage/prefs_save_json_data.h"
#include "core/storage/tc_permanent_data_core.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/resident/local_data.h"
#include "shell/startup/tc_user_register_utility.h"
#include "shell/startup/texts.h"
#include "shell/startup/top_scene_controller.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

using namespace Tacet::TcPermanentData;

namespace {

// 400 × 1,048,576 = 419,430,400 bytes, that is 400 MiB.
constexpr std::int64_t kEnoughSpace = 400LL << 20;  // bytes
constexpr float kPause = 0.5f;                      // seconds

}  // namespace

// If a file that may contain the account can't be read, no new one is created.
Task<> TopSceneController::LoadAccount() {
    using namespace CommonPopupManager;
    // Each round reads the settings and the backup again, so a retry notices a file that has
    // become readable.
    while (true) {
        const bool hasSettings = Tacet::Core::TcPermanentDataCore::Read();
        ForgetFormerReader();
        const bool isBack = PrefsSaveJsonData::Check();
        if (isBack && hasSettings)
            Start(ErrorCallDao::DoErrorCallPostAPI(
                fmt::format(Message::ErrorDeletePreference, GetData(KEY::UID))));
        const bool isKnown = Tacet::TcUserRegisterUtility::IsRegistered();
        // A new reader passes with readable settings and a readable backup, and is registered
        // afterwards by TcWakeUp. A registered reader passes even if the backup can't be read.
        if (hasSettings && (isKnown || PrefsSaveJsonData::IsReadable())) co_return;
        // There is no way on from here except another round: registering now could replace an
        // account that is merely unreadable.
        if (!isKnown) {
            co_await Tell(Message::ReaderUnreadable, {Message::ApiErrorButtonRetry, ClosePopup});
            continue;
        }
        // Only a registered reader whose settings can't be read gets this far, so going on risks
        // their changes, not their account.
        const bool looksAgain =
            co_await Ask(Message::SettingsUnreadable, Message::ApiErrorButtonRetry, Message::GoOnUnsaved);
        if (!looksAgain) co_return;
    }
}

Task<> TopSceneController::PlsitFraudcheck() {
    if (User().idfvDifferenceFlag != 1) co_return;
    Start(ErrorCallDao::DoErrorCallPostAPI("display AttantionPopup : reason iCloud transfer",
                                           ErrorCallDao::ERROR_TYPE::INFO));
    // The popup isn't awaited, so the start goes on behind it. The flag makes OnTapBackground show
    // the popup again instead of opening the home screen.
    checkkeyChain_ = true;
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_ATTENTION);
}

Task<> TopSceneController::CheckDeviceShortage() {
    const std::int64_t free = Tacet::TcPlugin::GetFreeSpace(Tacet::TcPlugin::GetPersistentDataPath());
    // Exactly 400 MiB still passes without a warning. The pause below follows in both cases.
    if (free < kEnoughSpace) co_await CommonPopupManager::Tell(Message::LackSpace);
    co_await Seconds{kPause};
}
