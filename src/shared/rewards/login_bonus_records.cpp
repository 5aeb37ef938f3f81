/*
 * Turns the daily card's object into a list of days, and picks the page with offers for beginners.
 * Picking a page also stores that it was shown, so call GetBeginnerSetPopupUrl only when the page
 * will really open.
 */
#include "shared/rewards/login_bonus_records.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"

using namespace Tacet;

namespace {

// Stores that an item was offered to the reader. Returns false if it was offered before.
bool RecordOffer(std::string_view key, int limitedItemId) {
    std::vector<std::string> offered;
    if (TcPermanentData::HasKeyAndNullOrEmptyCheck(key)) offered = TcPermanentData::GetDataArray(key);
    const std::string id = fmt::to_string(limitedItemId);
    if (std::ranges::count(offered, id) > 0) return false;
    offered.push_back(id);
    TcPermanentData::SetDataArray(key, offered);
    return true;
}

}  // namespace

std::vector<LoginBonusTypeDto> LoginBonusDto::Days() const {
    std::vector<LoginBonusTypeDto> days;
    for (const auto& [day, type] : loginBonusList)
        days.push_back({Json::To<int>(Json::Value(day)), Json::To<int>(type)});
    return days;
}

std::string BeginnerSetDto::GetBeginnerSetPopupUrl() const {
    using namespace PrefsDataKey;
    // The first call ends here, without a look at the later pages, and stores the flag even if
    // `firstUrl` is empty.
    if (!TcPermanentData::HasKeyAndNullOrEmptyCheck(BEGINNER_SET_POPUP_FLAG)) {
        TcPermanentData::SetData(BEGINNER_SET_POPUP_FLAG, "1");
        return firstUrl;
    }
    // RecordOffer must stay last in the condition, because it stores the item: a page without a
    // URL isn't recorded. If the item was offered before, the next page gets its turn.
    if (beforeTwoDays && !beforeTwoDays->url.empty() &&
        RecordOffer(BEGINNER_SET_POPUP_FLAG_TWO_DAYS, beforeTwoDays->limitedItemId))
        return beforeTwoDays->url;
    if (beforeSevenToFiveDays && !beforeSevenToFiveDays->url.empty() &&
        RecordOffer(BEGINNER_SET_POPUP_FLAG_SEVEN_DAYS, beforeSevenToFiveDays->limitedItemId))
        return beforeSevenToFiveDays->url;
    return "";
}
