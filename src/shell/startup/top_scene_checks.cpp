// What the title screen makes sure of before the reader begins.
#include "core/device/device_info.h"
#include "core/device/tc_plugin.h"
#include "core/net/prefab_paths.h"
#include "core/storage/prefs_save_json_data.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/reports.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/startup/top_scene_controller.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

using namespace Tacet::TcPermanentData;

namespace {

constexpr std::int64_t kEnoughSpace = 400LL << 20;  // bytes
constexpr float kPause = 0.5f;                      // seconds

}  // namespace

void TopSceneController::Checkjson() {
    if (!PrefsSaveJsonData::Check()) return;
    Start(ErrorCallDao::DoErrorCallPostAPI(fmt::format(Message::ErrorDeletePreference, GetData(KEY::UID))));
}

// The server saw the account on another device last. Where that can't be this one, the reader has to say so.
Task<> TopSceneController::PlsitFraudcheck() {
    if (User().idfvDifferenceFlag != 1) co_return;
    Start(ErrorCallDao::DoErrorCallPostAPI("display AttantionPopup : reason iCloud transfer",
                                           ErrorCallDao::ERROR_TYPE::INFO));
    // A question that can't be shown holds nobody up.
    CheckkeyChain_ = CommonPopupManager::ShowPopup(CairnConfig::POPUP_ATTENTION) != nullptr;
}

Task<> TopSceneController::CheckDeviceShortage() {
    const std::int64_t free = Tacet::TcPlugin::GetFreeSpace(Tacet::TcPlugin::GetPersistentDataPath());
    if (free < kEnoughSpace) co_await CommonPopupManager::Tell(Message::LackSpace);
    co_await Seconds{kPause};
}
