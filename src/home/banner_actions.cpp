/*
 * Carries out what a tapped banner asks for, given an action number and a text from the server.
 * Follow deals with the actions that take a name, an address or no text at all. The others need an
 * id, so it reads the text as an int and passes it to FollowNumber. Screen names are looked up in
 * kTargets, whose prepare functions put what the screen needs into SessionData before the scene
 * changes. A name, number or text that fits nowhere ends without effect.
 */
#include "home/banner_actions.h"

#include "catalogue/catalogue.h"
#include "core/net/prefab_paths.h"
#include "core/storage/session_data.h"
#include "home/seemore/see_more.h"
#include "platform/number_text.h"
#include "search/search.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/web/outside.h"
#include "shell/web/page_screens.h"
#include "shell/web/web_pages.h"
#include "storydetail/storydetail.h"
#include "storyflow/storyflow.h"

using namespace SessionDataKey;

namespace {

constexpr int kActiveEvents = 0;      // the tab of the gacha events
constexpr int kBlockWithStories = 2;  // as the list's request knows it

bool NeedsNothing() { return true; }

bool ChooseTitles() {
    SessionData::Set(SEARCHTOP_TAB, SearchTop::DefaultTab::title);
    return true;
}

bool ChooseEvents() {
    SessionData::Set(GACHA_EVENT_LIST_SCENE_DISPLAY_TAB, kActiveEvents);
    return true;
}

// Without a vote event in the home's data, this returns false before it writes anything, so
// OpenNamed stays on the current screen and the vote stored earlier is kept.
bool ChooseVote() {
    const auto& vote = HomeData().mVoteEventDto;
    if (!vote) return false;
    SessionData::Set(VOTE_ID, vote->mVoteId);
    SessionData::Set(VOTE_TOP_NAME, vote->voteName);
    return true;
}

struct Target {
    std::string_view name;  // as the server says it
    SceneName scene;
    bool (*prepare)();  // false: there is nothing to show
};
// The server's name and the scene can differ: "TitleListScene" leads to SceneName::SearchTop, with
// its title tab chosen first.
constexpr Target kTargets[] = {
    {"HomeScene", SceneName::HomeScene, NeedsNothing},
    {"MyPageScene", SceneName::MyPageScene, NeedsNothing},
    {"BookshelfScene", SceneName::BookshelfScene, NeedsNothing},
    {"TitleListScene", SceneName::SearchTop, ChooseTitles},
    {"MyRoomScene", SceneName::MyRoomScene, NeedsNothing},
    {"GachaEventListScene", SceneName::GachaEventListScene, ChooseEvents},
    {"VoteHomeScene", SceneName::VoteHomeScene, ChooseVote},
    {"VoteRankingScene", SceneName::VoteRankingScene, ChooseVote},
    {"VoteOfficeScene", SceneName::VoteOfficeScene, ChooseVote},
};

void OpenNamed(const std::string& name) {
    // The name must match exactly. The check for the end comes before prepare, since there is no
    // entry to call it on when nothing was found.
    const auto* target = std::ranges::find(kTargets, name, &Target::name);
    if (target != std::end(kTargets) && target->prepare()) CommonSceneManager::Go(target->scene);
}

// The home may not know the block yet.
Task<> ShowWholeList(int layoutId, int headerLayout) {
    // If the first attempt succeeds, no request is sent. Otherwise the block's data is loaded and
    // the second attempt is the last: its result isn't used.
    if (SeeMore::ShowLayout(layoutId, headerLayout)) co_return;
    Json::Object fields{{"layout_id", layoutId}, {"layout_type", kBlockWithStories}, {"popup_id", 0}};
    co_await SeemoreInfoDao::Using(std::move(fields));
    SeeMore::ShowLayout(layoutId, headerLayout);
}

void OpenPromotions() { CommonPopupManager::ShowPopup(CairnConfig::POPUP_PROMOTION_SUMMARY); }

void FollowNumber(Component& block, int action, int id, const char* storyRoute, int headerLayout) {
    using namespace BannerActions;
    switch (action) {
        case STORY_PLAY:
            return StoryFlow::Begin({.chapterId = id, .route = storyRoute});
        case TITLE_PAGE:
            return Titles::OpenPage(id);
        case GSTORY_POPUP:
            // Show gets only the id, so the route for the event log has to be set before it.
            EventLogDao::SetStoryDetailRoute(EventLogConfig::ROUTE_BANNER);
            return StoryDetail::Show(id);
        case SEE_MORE:
            // FollowNumber is no coroutine and can't await the list, so the task is started on the
            // block.
            block.Start(ShowWholeList(id, headerLayout));
            return;
        case GACHA_EVENT:
            SessionData::Set(GACHA_EVENT_SCENE_GACHA_ID, id);
            return CommonSceneManager::Go(SceneName::GachaEventTopScene);
        default:
            return;
    }
}

}  // namespace

void BannerActions::Follow(Component& block, int action, const std::string& data, const char* storyRoute,
                           int headerLayout) {
    switch (action) {
        case SCENE:
            return OpenNamed(data);
        case WEB_BROWSER:
            return WebPages::OpenOutside(block, data);
        case WEB_VIEW:
            WebPages::Open(data);
            return;
        case PROMOTION_SUMMARY:
            return OpenPromotions();
        default:
            // For example, TITLE_PAGE with "120" opens the page of title 120. Text that gives no
            // int stops here, and an unknown action with a readable number ends in the default
            // case of FollowNumber.
            if (const auto id = NumberFrom<int>(data))
                FollowNumber(block, action, *id, storyRoute, headerLayout);
    }
}
