/*
 * Decides whether a date from the server is news by comparing it with the one stored under a key,
 * and stores dates once they have been seen.
 */
#include "bonuses/campaigns/box/news.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "state/user/user_dao.h"

using namespace PrefsDataKey;

bool PresentNews::IsNew(const std::string& date, std::string_view seenKey) {
    return !date.empty() && date > Tacet::TcPermanentData::GetData(seenKey);
}

// The stored date only moves forward: an empty, equal or older `date` changes nothing.
void PresentNews::MarkSeen(std::string_view seenKey, const std::string& date) {
    if (IsNew(date, seenKey)) Tacet::TcPermanentData::SetData(seenKey, date);
}

std::string PresentNews::KeyOfTitle(int titleId) {
    return fmt::format(CAMPAIGN_RECIEVE_ITME_TITLE_LATEST_DATE, titleId);
}

// A date that was seen under one of the three keys is no longer new, even if the other two hold
// older ones.
bool PresentNews::IsAnythingNew() {
    const std::string& date = User().presentLatestDate;
    return IsNew(date, CAMPAIGN_RECIEVE_ITEM_LATEST_DATE) && IsNew(date, GIFT_ITEM_LATEST_DATE) &&
           IsNew(date, PRESENT_BOX_LATEST_DATE);
}

bool PresentNews::HasNewCoupon() { return IsNew(User().couponLatestDate, COUPON_LATEST_GET_DATE); }
