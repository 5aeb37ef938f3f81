// Where web pages lead: other screens, and stories.

#include "core/device/adjust_settings.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/layout.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/web/page_command.h"
#include "shell/web/page_screens.h"
#include "shell/web/web_view_popup.h"

namespace {

using namespace SessionDataKey;
using enum SceneName;

constexpr int kTitleTab = 0, kSearchTab = 1;  // of the search
constexpr int kActiveEvents = 0;

bool SetTitle(const PageCommand& command) {
    if (!command.Has("title_id")) return false;
    SessionData::Set(TITLE_SCENE_TITLE_ID, command.Number("title_id"));
    // The tab and the character are written even if the page names none, so that a choice from an
    // earlier visit doesn't remain.
    SessionData::Set(TITLE_SCENE_SELECT_TAB_FROM_WEBVIEW, command.Number("tab_id"));
    SessionData::Set(TITLE_SCENE_SELECT_CHARA, command.Number("chara_id"));
    return true;
}

bool SetSearchTab(int tab) {
    SessionData::Set(SEARCHTOP_TAB, tab);
    return true;
}

bool SetBookshelfTab(const PageCommand& command) {
    // Without a tab, the bookshelf keeps its stored tab and its place in the list, and the move
    // still goes ahead.
    if (!command.Has("tab_id")) return true;
    Tacet::TcPermanentData::SetData(PrefsDataKey::BOOKSHELF_SELECT_TAB, command.Text("tab_id"));
    SessionData::Delete(BOOKSHELF_SCROLL_RECOVERY_FLAG);  // a place in the list of another tab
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

bool SetVote(const PageCommand&) {
    // CurrentVote may be unset, which counts the same as having no vote: the move is refused.
    const auto vote = pageScreens->CurrentVote ? pageScreens->CurrentVote() : std::nullopt;
    if (!vote) return false;
    SessionData::Set(VOTE_ID, vote->id);
    SessionData::Set(VOTE_TOP_NAME, vote->name);
    return true;
}

// A row for each name that MoveToScene accepts. Each `prepare` checks what it needs before its
// first write, so a refused move leaves the session data as it was.
struct Move {
    std::string_view name;  // as pages say it
    SceneName scene;
    bool (*prepare)(const PageCommand& command);  // false: something is missing
};
bool NeedsNothing(const PageCommand&) { return true; }
// The names needn't match the scenes: "TitleListScene" and "SearchScene" both lead to SearchTop
// and differ only in the tab that they set.
constexpr Move kMoves[] = {
    {"HomeScene", HomeScene, NeedsNothing},
    {"TitleScene", TitleScene, SetTitle},
    {"TitleListScene", SearchTop, [](const PageCommand&) { return SetSearchTab(kTitleTab); }},
    {"SearchScene", SearchTop, [](const PageCommand&) { return SetSearchTab(kSearchTab); }},
    {"BookshelfScene", BookshelfScene, SetBookshelfTab},
    {"MyPageScene", MyPageScene, NeedsNothing},
    {"MyRoomScene", MyRoomScene, NeedsNothing},
    {"TopScene", TopScene, NeedsNothing},
    {"GachaEventTopScene", GachaEventTopScene, SetGachaEvent},
    {"GachaEventListScene", GachaEventListScene, SetGachaTab},
    {"VoteHomeScene", VoteHomeScene, SetVote},
    {"VoteOfficeScene", VoteOfficeScene, SetVote},
    {"VoteRankingScene", VoteRankingScene, SetVote},
};

// Finds out by loading the scene's layout, which is null if there is none.
bool IsThere(SceneName scene) {
    return Layout::LoadScene(EnumName(CommonSceneManager::GetSceneName(scene))) != nullptr;
}

// Where the reader comes out of the story.
constexpr std::pair<std::string_view, SceneName> kReturns[] = {{"HomeScene", HomeScene},
                                                               {"TitleScene", TitleScene},
                                                               {"BookshelfScene", BookshelfScene},
                                                               {"TopScene", TopScene},
                                                               {"TitleListScene", TitleScene}};

void Begin(WebViewPopup& page, const PageCommand& command) {
    constexpr std::pair<const char*, SessionKey<int>> kStories[] = {
        {"scenario_id", STORY_SCENARIO_ID}, {"chapter_id", STORY_CHAPTER_ID}, {"gstory_id", STORY_GSTORY_ID}};
    // Numbers of a story before would lead to it again.
    for (const auto& [name, key] : kStories) SessionData::Delete(key);
    // The order of kStories is the order of precedence, and only one number is set. With
    // scenario_id 7 and gstory_id 3, STORY_SCENARIO_ID becomes 7 and STORY_GSTORY_ID stays
    // deleted. With none of the three, the story scene is loaded without a number.
    const auto* story =
        std::ranges::find_if(kStories, [&](const auto& each) { return command.Has(each.first); });
    if (story != std::end(kStories)) SessionData::Set(story->second, command.Number(story->first));
    const auto* back = std::ranges::find(kReturns, command.Text("scene_name"),
                                         &std::pair<std::string_view, SceneName>::first);
    // An unknown or missing name leaves SCENE_NAME as it was. "TitleListScene" returns to
    // TitleScene, not to the search as in kMoves.
    if (back != std::end(kReturns)) SessionData::Set(SCENE_NAME, back->second);
    page.Close();
    SessionData::Set(WEBVIEW_STORY_START_FLAG, 1);
    SessionData::Set(WEBVIEW_POPUP_FLAG, 1);
    EventLogDao::SetStoryStartRoute(page.StoryRoute());
    // Comes last, so that the session data and the route are complete before the scene starts to
    // load.
    page.Start(CommonSceneManager::LoadScene(StoryScene));
}

}  // namespace

void PageMoves::MoveToScene(WebViewPopup& page, const PageCommand& command) {
    const auto* move = std::ranges::find(kMoves, command.Text("scene_name"), &Move::name);
    // An unknown name closes the page without a move. A known one whose scene or data is missing
    // leaves the page open.
    if (move == std::end(kMoves)) return page.Close();
    // IsThere comes first, because `prepare` already writes to the session and must not do so for
    // a scene that can't be loaded.
    if (!IsThere(move->scene) || !move->prepare(command)) return;
    page.Close();
    page.Start(CommonSceneManager::LoadScene(move->scene));
}

void PageMoves::StartStory(WebViewPopup& page, const PageCommand& command) {
    const int title = SessionData::Get<int>(TUTORIAL_TITLE_TOKEN_ID);
    if (SessionData::Get<bool>(TUTORIAL_TITLE_RECOMMEND)) {
        // Deleted at once, so that one recommendation is logged for one start only.
        SessionData::Delete(TUTORIAL_TITLE_RECOMMEND);
        page.Start(LogCallDao::DoLogCallPostAPI(fmt::format(Message::TapTitleRecommendWebView, title),
                                                LogCallDao::LOG_TYPE::TAPLOG));
    }
    if (title != 0) {  // a new reader's first story
        AdjustSettings::TrackEventTutorialPrologue(title);
        // The title's id is 0 because FirstLaunchApp isn't stored per title; `title` goes only to
        // the tracking and the log.
        page.Start(TutorialUpdateDao::Using(FirstLaunchApp, true, 0));
    }
    // Without a mode from the page, the one in the session stays.
    if (command.Has("play_mode"))
        SessionData::Set(PLAY_MODE, static_cast<E_PlayMode>(command.Number("play_mode")));
    Begin(page, command);
}

void PageMoves::StartChatStory(WebViewPopup& page, const PageCommand& command) {
    // Has to be set before Begin, which starts loading the story scene.
    SessionData::Set(CHAT_STORY_FLAG, true);
    Begin(page, command);
}
