// Starts stories from web pages.

#include "core/device/adjust_settings.h"
#include "core/storage/session_data.h"
#include "interfaces/storyflow.h"
#include "shell/calls/reports.h"
#include "shell/texts/message.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/web/web_view_popup.h"
#include "state/master/stories.h"
#include "webpages/page_command.h"
#include "webpages/page_commands.h"

namespace {

using enum SceneName;

// The screens to which the reader can return after a story.
constexpr std::pair<std::string_view, SceneName> kReturns[] = {{"HomeScene", HomeScene},
                                                               {"TitleScene", TitleScene},
                                                               {"BookshelfScene", BookshelfScene},
                                                               {"TopScene", TopScene},
                                                               {"TitleListScene", TitleScene}};

// Collects what both kinds of stories need. It reads the page's route and address, so it must run
// before GoInto closes the page. Missing ids become 0.
StoryVisit VisitFrom(const WebViewPopup& page, const PageCommand& command) {
    StoryVisit visit{.gstoryId = command.Number("gstory_id"),
                     .scenarioId = command.Number("scenario_id"),
                     .chapterId = command.Number("chapter_id"),
                     .route = page.StoryRoute(),
                     .returnPageUrl = page.Url()};
    // Here scene_name is the screen to return to after the story, while MoveToScene uses the same
    // parameter for the screen to open.
    const auto* back = std::ranges::find(kReturns, command.Text("scene_name"),
                                         &std::pair<std::string_view, SceneName>::first);
    // A missing or unknown name leaves the default of StoryVisit.
    if (back != std::end(kReturns)) visit.returnTo = back->second;
    return visit;
}

void GoInto(WebViewPopup& page, const StoryVisit& visit) {
    // The visit is complete by now, so nothing has to be read from the page after it closes.
    page.Close();
    StoryFlow::Begin(visit);
}

// Reports that a new reader has found their first story on the page. Returns false if the reader isn't new.
bool ReportFirstStory(WebViewPopup& page) {
    using namespace SessionDataKey;
    const int title = SessionData::Get<int>(TUTORIAL_TITLE_TOKEN_ID);
    if (SessionData::Get<bool>(TUTORIAL_TITLE_RECOMMEND)) {
        // Deleting the flag makes sure that the tap is logged once. The title's id stays in the
        // session.
        SessionData::Delete(TUTORIAL_TITLE_RECOMMEND);
        page.Start(LogCallDao::DoLogCallPostAPI(fmt::format(Message::TapTitleRecommendWebView, title),
                                                LogCallDao::LOG_TYPE::TAPLOG));
    }
    // This check comes after the log, so a tap on a recommendation is reported even if the id is
    // 0.
    if (title == 0) return false;
    AdjustSettings::TrackEventTutorialPrologue(title);
    page.Start(TutorialUpdateDao::Using(FirstLaunchApp, true, 0));
    return true;
}

}  // namespace

void PageCommands::BeginStory(WebViewPopup& page, const PageCommand& command) {
    StoryVisit visit = VisitFrom(page, command);
    // Reports through the page, and therefore before GoInto.
    visit.isFirstStory = ReportFirstStory(page);
    // Without a play_mode, this is the mode with the value 0.
    visit.playMode = static_cast<E_PlayMode>(command.Number("play_mode"));
    GoInto(page, visit);
}

void PageCommands::BeginChatStory(WebViewPopup& page, const PageCommand& command) {
    StoryVisit visit = VisitFrom(page, command);
    // Chat stories neither report a first story nor read play_mode, so both fields keep their
    // defaults.
    visit.storyType = MGstoryDao::TYPE_CHAT;
    GoInto(page, visit);
}
