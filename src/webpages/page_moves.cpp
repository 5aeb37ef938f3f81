#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/catalogue.h"
#include "interfaces/home.h"
#include "interfaces/search.h"
#include "interfaces/webpages.h"
#include "shared/home/home_dao.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/web/web_view_popup.h"
#include "webpages/page_command.h"
#include "webpages/page_commands.h"

namespace {

using namespace SessionDataKey;
using enum SceneName;

constexpr int kActiveEvents = 0;

bool SetTitle(const PageCommand& command) {
    if (!command.Has("title_id")) return false;
    Titles::SetNextPage(command.Number("title_id"), {command.Number("tab_id"), command.Number("chara_id")});
    return true;
}

template <int tab>
bool SetSearchTab(const PageCommand&) {
    SessionData::Set(SEARCHTOP_TAB, tab);
    return true;
}

bool SetBookshelfTab(const PageCommand& command) {
    if (!command.Has("tab_id")) return true;
    Tacet::TcPermanentData::SetData(PrefsDataKey::BOOKSHELF_SELECT_TAB, command.Text("tab_id"));
    SessionData::Delete(BOOKSHELF_SCROLL_LOCAL_POSITION_Y);  // it belongs to the list of another tab
    return true;
}

bool SetGachaEvent(const PageCommand& command) {
    if (!command.Has("gacha_event_id")) return false;
    SessionData::Set(GACHA_EVENT_SCENE_GACHA_ID, command.Number("gacha_event_id"));
    return true;
}

bool SetGachaTab(const PageCommand&) {
    SessionData::Set(GACHA_EVENT_LIST_SCENE_DISPLAY_TAB, kActiveEvents);
    return true;
}

// Opens a screen of the current vote. The vote's id is in the data of the home screen, which isn't loaded yet
// if a link has opened the app. If there is no vote, a banner opens nothing; a web page still opens the
// screen, which then asks the server.
Task<> FollowToVote(SceneName scene, bool isBanner) {
    if (!HomeData().mHomeLayoutDao) co_await Home::Reload();
    const auto& vote = HomeData().mVoteEventDto;
    if (vote) SessionData::Set(VOTE_ID, vote->mVoteId);
    if (vote || !isBanner) CommonSceneManager::Go(scene);
}

void GoToVote(SceneName scene, bool isBanner) {
    CommonSceneManager::StartOnScene(FollowToVote(scene, isBanner));
}
void GoStraight(SceneName scene, bool /*isBanner*/) { CommonSceneManager::Go(scene); }

struct Move {
    std::string_view name;  // the server's name for the screen
    SceneName scene;
    bool (*prepare)(const PageCommand& command);  // returns false if a parameter is missing
    bool isForBanners = true;
    void (*go)(SceneName scene, bool isBanner) = GoStraight;
};
bool NeedsNothing(const PageCommand&) { return true; }
constexpr Move kMoves[] = {
    {"HomeScene", HomeScene, NeedsNothing},
    {"TitleScene", TitleScene, SetTitle},
    {"TitleListScene", SearchTop, SetSearchTab<SearchTop::DefaultTab::title>},
    {"SearchScene", SearchTop, SetSearchTab<SearchTop::DefaultTab::search>, false},
    {"BookshelfScene", BookshelfScene, SetBookshelfTab},
    {"MyPageScene", MyPageScene, NeedsNothing},
    {"MyRoomScene", MyRoomScene, NeedsNothing},
    {"TopScene", TopScene, NeedsNothing, false},
    {"GachaEventTopScene", GachaEventTopScene, SetGachaEvent},
    {"GachaEventListScene", GachaEventListScene, SetGachaTab},
    {"VoteHomeScene", VoteHomeScene, NeedsNothing, true, GoToVote},
    {"VoteOfficeScene", VoteOfficeScene, NeedsNothing, true, GoToVote},
    {"VoteRankingScene", VoteRankingScene, NeedsNothing, true, GoToVote},
};

}  // namespace

void PageCommands::MoveToScene(WebViewPopup& page, const PageCommand& command) {
    const auto* move = std::ranges::find(kMoves, command.Text("scene_name"), &Move::name);
    if (move == std::end(kMoves)) return page.Close();
    if (!move->prepare(command)) return;
    page.Close();
    move->go(move->scene, false);
}

void SceneLinks::Open(std::string_view name) {
    const auto* move = std::ranges::find(kMoves, name, &Move::name);
    if (move == std::end(kMoves) || !move->isForBanners) return;
    if (move->prepare(PageCommand())) move->go(move->scene, true);
}
