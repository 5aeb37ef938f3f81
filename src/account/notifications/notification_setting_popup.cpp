/*
 * Shows a switch for each type of notification and sends the reader's changes to the server. Taps
 * on switches and on titles both pass through StartChange and ApplyChange, and SetPushNoticeData
 * makes the call. Show then draws from User(), which nothing here edits, so the screen follows the
 * stored choices and not the tap. A change that the device's settings prevent waits in
 * pendingChange_ until the app resumes.
 */
#include "account/notifications/notification_setting_popup.h"

#include "account/notifications/texts.h"
#include "core/device/device_info.h"
#include "core/device/tc_permission_utility.h"
#include "interfaces/account.h"
#include "platform/scene/component_types.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/texts/message.h"
#include "shell/widgets/filters/title_logos.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

// For Type::Title: true if the notifications about at least one title are on.
bool IsOn(int type) { return User().pushFlag(type); }

// Entries with the title 0 don't belong to a single title and are skipped. An ignorePushFlag of 0
// means on: title 12 with flag 0 is in the set, with flag 1 it isn't.
std::set<int> TitlesThatAreOn() {
    std::set<int> titles;
    for (const UPushNoticeDto& notice : User().pushNoticeList)
        if (notice.titleId != 0 && notice.ignorePushFlag == 0) titles.insert(notice.titleId);
    return titles;
}

}  // namespace

void NotificationSettingPopup::Open() {
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_NOTIFICATION_SETTING, {},
                                  PopupLayoutManager::LAYOUT_TYPE::headerA,
                                  PopupLayoutManager::SIZE_TYPE::verticalLarge);
}

// Doesn't wait for the reader to come back from the device's settings; OnPause handles the return.
Task<> Account::ShowNotificationGuide() {
    const bool isWanted = co_await CommonPopupManager::Ask(Message::NotificationGuideMessage,
                                                           Message::SettingLabel, Message::LaterLabel);
    if (isWanted) ApplicationSettinsPlugin::OpenApplicationSetting();
}

void NotificationSettingPopup::OnCreate() {
    std::vector<int> ids;
    for (const auto& title : MasterDao::MTitleDao()->GetDtoList()) ids.push_back(title->titleId);
    auto& titles = *Host().First<TitleLogos>();
    titles.Show(ids);
    // The new state is worked out at the time of the tap, so a second tap on a title reverses the
    // first once User() has changed.
    titles.tapped.Add(this, [this](int title) {
        StartChange({.type = Title, .titleId = title, .isOn = !TitlesThatAreOn().contains(title)});
    });
    // Draws what is known at once, because ShowPopuptask may wait for the server first.
    Show();
    Start(ShowPopuptask());
}

// If the device blocks notifications, turns them off on the server, too.
Task<> NotificationSettingPopup::ShowPopuptask() {
    if (!DeviceInfo::PushNotificationSettings() && IsOn(0))
        co_await SetPushNoticeData({.type = All, .isOn = false});
    Show();
}

void NotificationSettingPopup::Show() const {
    const Object& table = *Host().Child("ScrollPanel/SettingTable");
    const bool isAnyWanted = IsOn(All);
    // The rows are named "1" to "7" after the types, so a new Type needs the next number, a row in
    // the layout and a new end for this loop.
    for (int type = All; type <= Swoonpick; ++type) {
        const Object& row = *table.Child(std::to_string(type));
        // While All is off, every switch looks off, but the separate choices remain in User() and
        // appear again once All is on.
        const bool isOn = isAnyWanted && IsOn(type);
        row.Child("Switch")->Get<Sprite>()->SetPictureName(isOn ? "switch_on" : "switch_off");
        // The row for All stays enabled, or the reader couldn't turn notifications on again.
        row.Get<Button>()->SetEnabled(type == All || isAnyWanted);
    }
    Host().First<TitleLogos>()->Mark(isAnyWanted ? TitlesThatAreOn() : std::set<int>());
}

void NotificationSettingPopup::OnTapSwitch(int type) { StartChange({.type = type, .isOn = !IsOn(type)}); }

// Ignores further taps until the server has replied.
void NotificationSettingPopup::StartChange(const Change& change) {
    // Show disables the rows but not the titles, so this check is what stops taps on titles while
    // All is off.
    if (change.type != All && !IsOn(All)) return;
    StartOnce(ApplyChange(change));
}

Task<> NotificationSettingPopup::ApplyChange(Change change) {
    // If the device blocks notifications, turning something on is kept for later, and turning
    // something off sends nothing and only redraws.
    const bool isAllowed = DeviceInfo::PushNotificationSettings();
    if (!isAllowed && change.isOn) {
        // Stored before the guide opens, because the app can pause and resume once the reader goes
        // to the settings.
        pendingChange_ = change;
        co_await Account::ShowNotificationGuide();
    } else if (isAllowed) {
        bool isSure = true;
        if (change.type == All && !change.isOn)
            isSure = co_await CommonPopupManager::Ask(Message::NotificationAttensionMessage, Message::Yes,
                                                      Message::No);
        if (isSure) co_await SetPushNoticeData(change);
    }
    co_await ShowPopuptask();
}

// The server's flag is the reverse of `isOn`: on is sent as "0", off as "1".
Task<> NotificationSettingPopup::SetPushNoticeData(Change change) {
    co_await CommonWebRequest::Api(CairnConfig::API_PUSH_RESIST,
                                   {{"push_type", std::to_string(change.type)},
                                    {"title_id", std::to_string(change.titleId)},
                                    {"ignore_push_flag", change.isOn ? "0" : "1"}},
                                   false);
}

void NotificationSettingPopup::OnPause(bool paused) {
    if (!paused) Start(ApplyPendingChange());
}

Task<> NotificationSettingPopup::ApplyPendingChange() {
    // Emptied before the call, so a second resume during it can't send the change again. If the
    // device still blocks notifications, the change is dropped.
    const auto wanted = std::exchange(pendingChange_, std::nullopt);
    if (wanted && DeviceInfo::PushNotificationSettings()) co_await SetPushNoticeData(*wanted);
    co_await ShowPopuptask();
}

// Only the switches need a registered method; OnCreate connects the titles.
static const auto type = ComponentType<NotificationSettingPopup>("NotificationSettingPopup")
                             .Method("OnTapSwitch", &NotificationSettingPopup::OnTapSwitch);
