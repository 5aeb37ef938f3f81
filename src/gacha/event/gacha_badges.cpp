/*
 * Remembers what the reader has seen of each gacha event, to tell which events and free plays are
 * new. MarkSeen writes a mark and a date per event to permanent data; IsNew and HasNewFreePlay
 * compare against them.
 */
#include "gacha/event/gacha_badges.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "gacha/data/gacha_event_top_dao.h"
#include "shared/home/home_dao.h"

using namespace Tacet::TcPermanentData;

namespace {

std::string KeyOf(const char* key, int seriesId) { return fmt::format(fmt::runtime(key), seriesId); }

void KeepDate(const std::string& key, const std::string& date) {
    // A date that can't be parsed, such as an empty one, leaves the stored date as it was.
    if (const auto read = Dates::Parse(date)) SetData(key, Dates::Text(*read));
}

}  // namespace

void GachaBadges::MarkSeen(int eventId, const GachaEventTopDto& event) {
    KeepDate(KeyOf(PrefsDataKey::GACHA_EVENT_LIST_FREE_GACHA_START_DATE, eventId), event.freeGachaStartDate);
    const bool isRunning =
        event.activeStatus == GACHA_STATUS::ACTIVE || event.activeStatus == GACHA_STATUS::COMPLETE;
    // An event that isn't running gets no mark, so it still counts as new if it runs later.
    if (isRunning && IsNew(eventId)) SetData(KeyOf(PrefsDataKey::GACHA_EVENT_LIST_ACTIVE_NEW, eventId), "1");
    ClearFreePlayBadge();
}

void GachaBadges::ClearFreePlayBadge() {
    // This date is shared by all events and comes from the home data, unlike the date per event in
    // MarkSeen.
    KeepDate(PrefsDataKey::FREE_GACHA_START_DATE, HomeData().freeGachaStartDate);
    SessionData::Set(SessionDataKey::FOOTER_GACHA_FREE_FLAG, false);
}

bool GachaBadges::IsNew(int eventId) {
    return GetData(KeyOf(PrefsDataKey::GACHA_EVENT_LIST_ACTIVE_NEW, eventId)).empty();
}

bool GachaBadges::HasNewFreePlay(int eventId, const std::string& startDate) {
    const auto start = Dates::Parse(startDate);
    const auto seen =
        Dates::Parse(GetData(KeyOf(PrefsDataKey::GACHA_EVENT_LIST_FREE_GACHA_START_DATE, eventId)));
    // If the reader last saw a free play of 1 May, one of 8 May is new, but one of 1 May isn't.
    // Without a start date nothing is new; without a stored date any start is.
    return start && (!seen || *seen < *start);
}
