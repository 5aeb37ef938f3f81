/*
 * Compares what the server says about the reader with numbers and flags kept on the device, and
 * tells the reader what has changed. Month counts are stored as soon as they are compared, so a
 * rise is announced once. The stored birthday ids are only read here, and the result goes to the
 * footer through the session data.
 */
#include "home/opening/notices.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "home/opening/texts.h"
#include "interfaces/shop.h"
#include "platform/parse_number.h"
#include "shared/home/home_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "state/user/membership.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;
using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::SetData;

namespace {

int NumberAt(const std::string& key) { return ParseNumber<int>(GetData(key)).value_or(0); }

// Tells the reader that a plan was renewed, if its number of months has grown since the last visit.
void CheckMonths(const std::string& key, int months) {
    // Stored 3 and now 4 shows the message. Nothing stored reads as 0 and stays silent, as does a
    // fall from 5 to 1, which becomes the new base.
    const int before = NumberAt(key);
    SetData(key, std::to_string(months));
    if (before > 0 && before < months)
        CommonPopupManager::ShowSmallPopupMessage(fmt::format(Message::VipUpdate, months));
}

// An id of 0 means no message. With 7 stored, 7 is seen and 8 isn't.
bool IsUnseen(int message, const char* seenKey) { return message != 0 && message != NumberAt(seenKey); }

}  // namespace

Task<> HomeOpeningNotices::ShowExchangedItems() {
    if (!SessionData::Get<bool>(GOOGLE_PLAY_POINTS_POPUP)) co_return;
    co_await CommonPopupManager::Tell(Message::PlayPointsItemGetPopup);
    // Cleared after the message, so that the notice stays due if this task ends first.
    SessionData::Set(GOOGLE_PLAY_POINTS_POPUP, false);
}

void HomeOpeningNotices::ShowPlanRenewals() {
    if (Membership::AreNewPlansOn()) {
        for (const auto& [plan, months] : User().subscribeContinueMonthInfo)
            CheckMonths(fmt::format(PrefsDataKey::SUBSCRIPTIONS_MONTH_CHECK, std::string_view(plan)),
                        Json::To<int>(months));
        return;
    }
    // A count of 0 isn't stored, so the last number remains for comparison with a later one.
    if (const int months = User().subscriptionContinuedMonths; months > 0)
        CheckMonths(PrefsDataKey::SUBSCRIPTION_MONTH_CHECK, months);
    if (const int months = User().newSubscriptionContinuedMonths; months > 0)
        CheckMonths(PrefsDataKey::NEW_SUBSCRIPTION_MONTH_CHECK, months);
}

Task<> HomeOpeningNotices::ShowExpiredTickets(TicketNotices::Frequency when) {
    const bool wantsAnother = co_await TicketNotices::ShowExpired(when);
    if (wantsAnother) Shop::Open(Shop::TAB::UNLIMITED_TICKET);
}

void HomeOpeningNotices::UpdateBirthdayMessageBadge() {
    SessionData::Set(FOOTER_YOUR_BIRTHDAY_MESSAGE_FLAG,
                     IsUnseen(HomeData().yourBirthdayId, PrefsDataKey::MYROOM_YOUR_BIRTHDAY_ID));
    SessionData::Set(FOOTER_HIS_BIRTHDAY_MESSAGE_FLAG,
                     IsUnseen(HomeData().hisBirthdayId, PrefsDataKey::MYROOM_HIS_BIRTHDAY_ID));
}
