/*
 * Shows and changes two switches that are stored in different places: the one for the home screen
 * as a flag on the device, the one for breaks as a setting on the server, which also needs the
 * device's permission. Whoever opens the popup calls SetLayout() to fill both. The shown buttons
 * then hold the state, which the tap handlers read back and invert. isInDeviceSettings_ connects a
 * tap that lacked the permission with the later return to the app in OnPause().
 */
#include "myroom/notices/my_room_notice_popup.h"

#include "core/device/device_info.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/account.h"
#include "platform/scene/component_types.h"
#include "shell/calls/common_web_request.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

constexpr int kEndOfBreak = 6;  // number of this notification in the reader's settings

// Sets both buttons together, because IsOn() looks at ButtonOn alone.
void ShowSwitch(const Object& section, bool isOn) {
    SetShown(section, "ButtonGroup/ButtonOn", isOn);
    SetShown(section, "ButtonGroup/ButtonOff", !isOn);
}

bool IsOn(const Object& section) { return section.Child("ButtonGroup/ButtonOn")->IsShown(); }

}  // namespace

void MyRoomNoticePopup::SetLayout(int buttonNonActionFlag) {
    using namespace Tacet::TcPermanentData;
    // Writes the default before the value is read below, so that the switch starts as on.
    if (!HasKeyAndNullOrEmptyCheck(PrefsDataKey::SCORE_CLEAR_NOTICE_FLAG))
        SetData(PrefsDataKey::SCORE_CLEAR_NOTICE_FLAG, "1");
    ShowSwitch(HomeNoticeSection(), GetData(PrefsDataKey::SCORE_CLEAR_NOTICE_FLAG) == "1");
    SetShown(BreakNoticeSection(), "ButtonNo", buttonNonActionFlag != 0);
    ShowBreakNoticeSetting();
}

Object& MyRoomNoticePopup::HomeNoticeSection() const { return *Host().Child("ScoreClearNotice"); }
Object& MyRoomNoticePopup::BreakNoticeSection() const { return *Host().Child("EndofBreakNotice"); }

void MyRoomNoticePopup::ShowBreakNoticeSetting() {
    const bool isWanted = User().pushFlag(kEndOfBreak);
    ShowSwitch(BreakNoticeSection(), isWanted && DeviceInfo::PushNotificationSettings());
    // The server needn't send notifications that the device doesn't show.
    if (isWanted && !DeviceInfo::PushNotificationSettings()) Start(SetPushNoticeData(false));
}

void MyRoomNoticePopup::OnTapScoreClearNoticeChangeButton() {
    const bool isOn = !IsOn(HomeNoticeSection());
    Tacet::TcPermanentData::SetData(PrefsDataKey::SCORE_CLEAR_NOTICE_FLAG, isOn ? "1" : "0");
    ShowSwitch(HomeNoticeSection(), isOn);
}

void MyRoomNoticePopup::OnTapEndofBreakNoticeChangeButton() {
    const bool isOn = !IsOn(BreakNoticeSection());
    // Only turning on needs the permission. Without it, neither the switch nor the server's
    // setting changes until OnPause() finds that it has been granted.
    isInDeviceSettings_ = isOn && !DeviceInfo::PushNotificationSettings();
    if (isInDeviceSettings_) {
        Start(Account::ShowNotificationGuide());
        return;
    }
    // The switch moves at once, before the reply; SetPushNoticeData() moves it back if the call
    // fails.
    ShowSwitch(BreakNoticeSection(), isOn);
    Start(SetPushNoticeData(isOn));
}

// If the call fails, the switch returns to its previous state.
Task<> MyRoomNoticePopup::SetPushNoticeData(bool isOn) {
    // The server's flag says what to ignore, so it is inverted: on is sent as 0, off as 1.
    const Json::Tree reply = co_await CommonWebRequest::Api(CairnConfig::API_PUSH_RESIST,
                                                            {{"push_type", std::to_string(kEndOfBreak)},
                                                             {"title_id", "0"},
                                                             {"ignore_push_flag", isOn ? "0" : "1"}});
    // Without the device's permission the switch is already off and must stay so. If the call from
    // ShowBreakNoticeSetting() failed, moving the switch back would show it as on.
    if (!reply && DeviceInfo::PushNotificationSettings()) ShowSwitch(BreakNoticeSection(), !isOn);
}

// Turns the notification on when the reader has allowed it in the device's settings.
void MyRoomNoticePopup::OnPause(bool paused) {
    // If the permission is still missing on return, isInDeviceSettings_ stays true and the next
    // return checks again. Once granted, it is cleared, so that later returns don't send the
    // setting again.
    if (paused || !isInDeviceSettings_ || !DeviceInfo::PushNotificationSettings()) return;
    isInDeviceSettings_ = false;
    ShowSwitch(BreakNoticeSection(), true);
    Start(SetPushNoticeData(true));
}

void MyRoomNoticePopup::OnHelpButton() { WebPages::Open(CairnConfig::WEBVIEW_MYROOM_NOTICE_HELP); }

static const auto type =
    ComponentType<MyRoomNoticePopup>("MyRoomNoticePopup")
        .Method("OnTapScoreClearNoticeChangeButton", &MyRoomNoticePopup::OnTapScoreClearNoticeChangeButton)
        .Method("OnTapEndofBreakNoticeChangeButton", &MyRoomNoticePopup::OnTapEndofBreakNoticeChangeButton)
        .Method("OnHelpButton", &MyRoomNoticePopup::OnHelpButton);
