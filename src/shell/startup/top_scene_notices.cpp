// Popups that the title screen shows before the reader can start.
#include "core/device/tc_qlink_utility.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/startup/top_scene_controller.h"
#include "shell/web/web_pages.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

using namespace Tacet::TcPermanentData;

namespace {

constexpr std::chrono::days REMIND_INTERVAL{30};
constexpr char FLAG_ON[] = "1", FLAG_OFF[] = "0";

// Returns whether to remind the reader now, and stores the date from which the next interval counts.
bool UpdateReminder(DateTime now) {
    const std::string stored = GetData(PrefsDataKey::TRANSFER_REMIND_REFERENCE_DATE);
    const auto last = Dates::Parse(stored);
    // After the first purchase, the reminder is due at once.
    const bool isFirstPurchase =
        last && User().isPurchase() && !HasKeyAndNullOrEmptyCheck(PrefsDataKey::TRANSFER_REMIND_GSTORY_FLAG);
    if (isFirstPurchase) SetData(PrefsDataKey::TRANSFER_REMIND_GSTORY_FLAG, "isRemind");
    const auto interval = isFirstPurchase ? std::chrono::days(0) : REMIND_INTERVAL;
    const bool isDue = last && now - *last >= interval;
    if (isDue || stored.empty()) SetData(PrefsDataKey::TRANSFER_REMIND_REFERENCE_DATE, Dates::Text(now));
    return isDue;
}

}  // namespace

void TopSceneController::OnTransferButton() {
    const char* path = FunctionDao::Singleton().isEnableLeadBanner() ? CairnConfig::POPUP_TRANSFER_SELECTION
                                                                     : CairnConfig::POPUP_TRANSFER;
    const auto close = [this] { isFinishTransferPopup_ = true; };
    CommonPopupManager::ShowPopup(path, close, PopupLayoutManager::LAYOUT_TYPE::headerA,
                                  PopupLayoutManager::SIZE_TYPE::verticalLarge);
}

// Without a passport account, the reader's data would be lost with the device.
void TopSceneController::TransferPopupRemind() {
    const auto now = Dates::Parse(User().nowDateTime);  // the server's clock
    if (now && !User().tesseraJoinFlag && UpdateReminder(*now)) {
        OnTransferButton();
    } else {
        isFinishTransferPopup_ = true;
    }
}

void TopSceneController::ShowPolicyPopup() {
    const std::string agreed = GetData(PrefsDataKey::POLICY_VERSION);
    if (!agreed.empty() && agreed == MasterDao::MPolicyVersion()) {
        isFinishPolicyCheck_ = true;
        return;
    }
    // Tells the link service about this device only after the reader has agreed.
    const auto close = [this, isFirst = agreed.empty()] {
        if (isFirst) Tacet::TcQLinkUtility::Start();
        isFinishPolicyCheck_ = true;
    };
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_POLICY_AGREE, close);
}

Task<> TopSceneController::WaitPopupCheck() {
    while (!isFinishTransferPopup_ || !isFinishPolicyCheck_) co_await EndOfFrame{};
    co_await NextFrame{};
}

Task<> TopSceneController::ShowNotificationPermitPopup() {
    co_await WaitPopupCheck();
    const FunctionDao& functions = FunctionDao::Singleton();
    if (!functions.isEnableBeginnerImprovement() ||
        !functions.isEnableBeginnerImprovementNotificationPermit() ||
        HasKeyAndNullOrEmptyCheck(PrefsDataKey::NOTIFICATION_TOP_POPUP_FLAG))
        co_return;
    WebPages::Open(CairnConfig::WEBVIEW_PUSH_PERMIT, [this] {
        SetData(PrefsDataKey::NOTIFICATION_TOP_POPUP_FLAG, FLAG_ON);
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_TUTORIAL, EventLogDao::CurrentScreenName(),
                                         "TutorialIntroPanel", "",
                                         "|status=通知許可訴求ポップアップ閉じた|"));
    });
}

// Opens the page from the second start on, until the reader has closed it once.
Task<> TopSceneController::ShowBirthdayCautionPopup() {
    co_await WaitPopupCheck();
    const std::string flag = GetData(PrefsDataKey::BIRTHDAY_CAUTION_POPUP_FLAG);
    if (flag.empty()) SetData(PrefsDataKey::BIRTHDAY_CAUTION_POPUP_FLAG, FLAG_OFF);
    if (flag != FLAG_OFF) co_return;
    const auto close = [] { SetData(PrefsDataKey::BIRTHDAY_CAUTION_POPUP_FLAG, FLAG_ON); };
    WebPages::Open(CairnConfig::WEBVIEW_BIRTHDAY_CAUTION, close);
}
