/*
 * Decides which events the list shows, and keeps the reader's choice in the session. LastUsedIn
 * builds a filter from the stored values, ChooseTitle changes its titles, and Save writes it back.
 * Titles are stored per tab, while the release type has one key for both.
 */
#include "gacha/list/event_filter.h"

#include "core/storage/session_data.h"

using namespace SessionDataKey;
using TAB = GachaEventListDao::TAB;

namespace {

SessionKey<std::vector<int>> TitlesKey(TAB tab) {
    return tab == TAB::ACTIVE ? GACHA_LIST_SELECT_TITLE_ACTIVE : GACHA_LIST_SELECT_TITLE_BACK;
}

}  // namespace

GachaEventFilter GachaEventFilter::LastUsedIn(TAB tab) {
    return {tab, SessionData::Get(GACHA_LIST_SELECT_RELEASE_TYPE, RELEASE_TYPE::None),
            SessionData::Get<std::vector<int>>(TitlesKey(tab))};
}

// Empty choices delete their key, and LastUsedIn then falls back to its defaults.
void GachaEventFilter::Save() const {
    if (releaseType == RELEASE_TYPE::None)
        SessionData::Delete(GACHA_LIST_SELECT_RELEASE_TYPE);
    else
        SessionData::Set(GACHA_LIST_SELECT_RELEASE_TYPE, releaseType);
    if (titleIds.empty())
        SessionData::Delete(TitlesKey(tab));
    else
        SessionData::Set(TitlesKey(tab), titleIds);
}

// Erasing first prevents duplicates: choosing 3 in {3, 5} gives {5, 3}.
void GachaEventFilter::ChooseTitle(int titleId, bool isChosen) {
    std::erase(titleIds, titleId);
    if (isChosen) titleIds.push_back(titleId);
}

bool GachaEventFilter::Matches(const GachaEventListDto& event) const {
    // One shared title is enough.
    const bool isOfTitle = std::ranges::find_first_of(titleIds, event.titleIdList) != titleIds.end();
    if (!titleIds.empty() && !isOfTitle) return false;
    // The release type concerns past events, so one left over from the other tab has no effect
    // here.
    if (tab == TAB::ACTIVE) return true;
    switch (releaseType) {
        case RELEASE_TYPE::解放済み:
            return event.IsReopened();
        case RELEASE_TYPE::未解放:
            return event.CanReopen();
        case RELEASE_TYPE::終了:
            return !event.IsReopened() && !event.CanReopen();
        default:
            return true;
    }
}
