/*
 * Brings the reader back to the list or the reviews where a chapter began, and opens lists named
 * by a link. ShowAndRemember keeps the shown list in `last`, and flags in the session data tell
 * whether a chapter was started from it. A reopened list goes through ShowAndRemember too, so it
 * is remembered again for the next chapter.
 */
#include "home/seemore/home_list_popups.h"

#include <utility>

#include "core/storage/session_data.h"
#include "home/blocks/reviews/home_recommend_popup.h"
#include "home/seemore/see_more.h"
#include "shared/home/home_dao.h"
#include "shell/popups/close_signal.h"
#include "state/user/reader_state.h"

using namespace SessionDataKey;
using SessionData::Take;

namespace {

struct OpenList {
    Json::Shared<MHomeLayoutDto> layout;
    MHomeLayoutBannerDao::List entries;
};
ReaderState<OpenList> last;

// The parameters are copies, as they must last while the coroutine waits. `closing` also lives
// until the popup has called it back.
Task<> ShowUntilClosed(Json::Shared<MHomeLayoutDto> layout, MHomeLayoutBannerDao::List entries) {
    const CloseSignal closing;
    SeeMore::ShowAndRemember(std::move(layout), std::move(entries), closing.AsCallback());
    co_await closing.Wait();
}

// Returns the list's current entries. The home's data have no entries for lists of the latest releases or of
// the stories that the reader opened last; for these lists, returns the old entries.
MHomeLayoutBannerDao::List TodaysEntries(const OpenList& list) {
    const int layout = list.layout->homeLayoutId;
    // The first entry tells where the list came from. If it names another block than the layout,
    // the home's data can't replace the entries.
    const bool isListed = !list.entries.empty() && list.entries.front()->homeLayoutId == layout;
    const auto today = isListed ? SeeMore::EntriesOf(layout) : MHomeLayoutBannerDao::List();
    return today.empty() ? list.entries : today;
}

// The flag is taken even if no list is remembered. If nothing is reopened, the saved offset is set
// to 0, so that the next list doesn't start at an old position.
Task<> ReopenList() {
    const bool hasBegun = Take(HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG) == 1;
    if (hasBegun && last->layout)
        co_await ShowUntilClosed(last->layout, TodaysEntries(*last));
    else
        SessionData::Set(HOME_FEATURE_STORY_SEEMORE_POPUP_SCROLL_OFFSET_Y, 0.0f);
}

void ReopenReviews() {
    if (Take(HOME_RECOMMEND_POPUP_STORY_START_FLAG) != 1) {
        SessionData::Set(HOME_RECOMMEND_POPUP_SCROLL_TAP_GSTORY_ID, 0);
        return;
    }
    SessionData::Set(HOME_RECOMMEND_POPUP_OPEN_FLAG, 1);
    const auto& layouts = HomeData().mHomeLayoutDao;
    const int id = SessionData::Get<int>(HOME_RECOMMEND_POPUP_LAYOUT_ID);
    // If the block has gone from the home's data, the reviews open without a label.
    const auto layout = layouts ? layouts->GetDtoListLayout(id) : nullptr;
    HomeRecommendPopup::Open(layout ? layout->displayLabel : "");
}

}  // namespace

// `layout` and `entries` are taken by value because a caller may pass parts of `last`, which is
// overwritten here.
void SeeMore::ShowAndRemember(Json::Shared<MHomeLayoutDto> layout, MHomeLayoutBannerDao::List entries,
                              std::function<void()> closed) {
    SessionData::Set(HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG, 1);
    *last = {layout, entries};
    ShowSeeMorePopup(layout->homeLayoutType, layout->homeLayoutId, entries, layout->popupId, "",
                     std::move(closed));
}

Task<> HomeListPopups::ReopenAfterStory() {
    // The reviews come only after the reopened list is closed.
    co_await ReopenList();
    ReopenReviews();
}

Task<> HomeListPopups::ShowLinkedList() {
    const auto& layouts = HomeData().mHomeLayoutDao;
    const auto layout = layouts ? layouts->GetDtoListLayout(Take(HOME_SEEMORE_LAYOUT_ID)) : nullptr;
    if (!layout) co_return;
    const auto entries = SeeMore::EntriesOf(layout->homeLayoutId);
    // A block without entries opens no popup.
    if (!entries.empty()) co_await ShowUntilClosed(layout, entries);
}
