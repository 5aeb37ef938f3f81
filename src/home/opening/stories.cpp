/*
 * Chooses which panels and popups appear around the home and in what order. The favourites popup
 * comes first, then at most one story panel above the footer, then the score panel; the later ones
 * are opened by the callback that runs when the one before is closed. Flags in SessionData keep
 * the favourites and the story offers to once in a run of the app. The panels below the header
 * wait in coroutines until popups are closed and the other panel there is gone.
 */
#include "home/opening/stories.h"

#include <boost/algorithm/string/join.hpp>

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "home/opening/release_toast.h"
#include "home/opening/score_clear_panel.h"
#include "home/opening/side_panel.h"
#include "home/opening/story_panel.h"
#include "interfaces/bookshelf.h"
#include "platform/parse_number.h"
#include "shared/home/home_dao.h"
#include "shared/story/story_row.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;
using namespace Tacet::TcPermanentData;

namespace {

constexpr char kFavoriteTitles[] = "Prefabs/Popup/FavoriteTitleListPopup";

// Waits until all popups are closed, including a popup that opens in the frame after another has closed.
Task<> UntilUncovered() {
    do {
        while (*PopupPanel::popupCount > 0) co_await NextFrame{};
        co_await NextFrame{};
    } while (*PopupPanel::popupCount > 0);
}

// Waits until no popup is open and the other panel below the header is closed, as both panels use the same
// place.
template <class Panel>
Task<> UntilThereIsRoom() {
    do {
        co_await UntilUncovered();
        // The reference turns false when the panel is destroyed. A popup may have opened during
        // that wait, so the count is checked again.
        const Ref<Panel> other = Object::FindFirst<Panel>();
        while (other) co_await NextFrame{};
    } while (*PopupPanel::popupCount > 0);
}

// Takes the notice by value, as the home's data may change during the wait.
Task<> ShowScore(ScoreNoticeListDto notice) {
    co_await UntilThereIsRoom<ChapterTimeReleaseNotificationPanel>();
    auto* panel = OpenSidePanel<ScoreClearStoryPanel>("ScoreClearStoryPanel", "Header");
    if (!panel->SetData(notice)) panel->Host().Destroy();
}

// Shows the points that the reader got for a story, if the server sends them. Readers can turn this panel
// off.
void OpenScoreClearPanel() {
    const auto& notice = HomeData().scoreNoticeListDto;
    const std::string wish = GetData(PrefsDataKey::SCORE_CLEAR_NOTICE_FLAG);
    // No stored wish counts as on: empty and "1" show the panel, other values don't.
    if (!notice || (!wish.empty() && wish != "1")) return;
    SetData(PrefsDataKey::SCORE_CLEAR_NOTICE_FLAG, "1");
    HomeScreen::Singleton()->Start(ShowScore(*notice));
}

Task<> ShowRelease(int titleId) {
    co_await UntilThereIsRoom<ScoreClearStoryPanel>();
    // The wait above is only for the score panel; another release may have opened meanwhile, and
    // one is enough.
    if (Object::FindFirst<ChapterTimeReleaseNotificationPanel>()) co_return;
    OpenSidePanel<ChapterTimeReleaseNotificationPanel>("ChapterTimeReleaseNotificationPanel", "Header")
        ->SetData(titleId);
}

// Offers to continue the story that the reader read last, once in a run of the app.
bool OpenContinuePanel(Component& home) {
    const int gstoryId = User().latestContinueGstoryId, scenarioId = User().latestContinueScenarioId;
    const auto story = MasterDao::MGstoryDao()->GetDto(gstoryId);
    // The flag is set only once a panel opens, so a visit with nothing to continue leaves the
    // offer for later.
    if (SessionData::Get<bool>(CONTINUE_PANLE_OPEN_FLAG) || !story || scenarioId == 0 ||
        User().latestContinueStoryName.empty())
        return false;
    SessionData::Set(CONTINUE_PANLE_OPEN_FLAG, true);
    home.Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW, EventLogDao::CurrentScreenName(),
                                          "ContinueStoryPanel", "",
                                          fmt::format("|story={}|scenario={}|", gstoryId, scenarioId)));
    // The score panel follows when this one is closed, not when the reader goes on to read.
    OpenSidePanel<ContinueStoryPanel>("ContinueStoryPanel", "Footer")
        ->SetData({gstoryId, scenarioId, User().latestContinueStoryName, story->ImgUrl()},
                  OpenScoreClearPanel);
    return true;
}

// Reads the offer, which is stored as "story id,scenario id,name,picture". The name may contain commas.
std::optional<OfferedStory> ReadNextFreeStory() {
    const auto parts = GetDataArray(PrefsDataKey::NEXT_FREE_STORY_DATA);
    if (parts.size() < 4) return std::nullopt;
    // From "12,34,One, two,pic" come five parts; the third and fourth are joined again to "One,
    // two". The picture is the last part, so it must not contain a comma itself.
    const std::vector name(parts.begin() + 2, parts.end() - 1);
    return OfferedStory{ParseNumber<int>(parts[0]).value_or(0), ParseNumber<int>(parts[1]).value_or(0),
                        boost::algorithm::join(name, ","), parts.back()};
}

bool OpenNextFreeStoryRecommendPanel() {
    if (SessionData::Get<bool>(NEXT_FREE_STORY_PANEL_FLAG)) return false;
    auto story = ReadNextFreeStory();
    if (!story || !ListedStory::IncludingHidden(story->gstoryId)) return false;
    SessionData::Set(NEXT_FREE_STORY_PANEL_FLAG, true);
    OpenSidePanel<NextFreeStoryPanel>("NextFreeStoryPanel", "Footer")
        ->SetData(std::move(*story), OpenScoreClearPanel);
    return true;
}

bool HasFavorite() {
    return std::ranges::any_of(User().titleFavoriteList,
                               [](const auto& title) { return Json::To<int>(title.value()) == 1; });
}

}  // namespace

void HomeOpeningStories::OpenPanels(Component& home) {
    // Each call returns whether it opened a panel, so the second story is tried only without the
    // first.
    if (!OpenContinuePanel(home) && !OpenNextFreeStoryRecommendPanel()) OpenScoreClearPanel();
}

void HomeOpeningStories::OpenFavoriteTitlePopup(Component& home) {
    if (!HomeData().isFavoriteTitlePopUpFlag || SessionData::Get<bool>(FAVORITE_TITLE_POPUP_FLAG) ||
        !HasFavorite())
        return OpenPanels(home);
    SessionData::Set(FAVORITE_TITLE_POPUP_FLAG, true);
    // `home` is held by reference, so it must outlive the popup.
    CommonPopupManager::ShowPopup(kFavoriteTitles, [&home] { OpenPanels(home); });
}

void HomeOpeningStories::CloseContinueStoryPanel() {
    // Closes it as the reader would, so the score panel still follows.
    if (auto* panel = Object::FindFirst<ContinueStoryPanel>()) panel->OnCloseButton();
}

void HomeOpeningStories::ShowReleasedChapter(Component& home) {
    const auto& chapters = User().chapterTimeReleaseNotificationList;
    // Only the first chapter in the list is announced.
    if (!chapters.empty()) home.Start(ShowRelease(chapters.front().titleId));
}

Task<> HomeOpeningStories::OpenNewStoriesWhenDue() {
    const auto due = Dates::Parse(GetData(PrefsDataKey::SHOW_DATE_FAVORITE_NEW_STORY_POPUP));
    const auto now = Dates::Parse(User().nowDateTime);
    if (!due || !now || *now < *due || HomeData().newStoryNoticeInfoList.empty()) co_return;
    co_await UntilUncovered();
    Bookshelf::ShowNewStories();
    // Deleted only now, so if the wait is cut off, the next call tries again.
    Delete(PrefsDataKey::SHOW_DATE_FAVORITE_NEW_STORY_POPUP);
}
