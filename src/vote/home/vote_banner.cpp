/*
 * Handles a tap on a vote's banner: records the banner as the route, runs its action, then logs
 * the tap. The log entry is sent even if the action was ignored.
 */
#include "vote/home/vote_banner.h"

#include "core/device/tc_plugin.h"
#include "interfaces/home.h"
#include "interfaces/search.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/scenes/common_scene_manager.h"
#include "vote/texts.h"

namespace {

void OpenScene(std::string_view name) {
    using enum SceneName;
    // The search screen opens through its own function with a default tab. Other names must equal
    // the name of a listed scene, and an unknown name does nothing.
    if (name == "SearchTop") return SearchTop::Open(SearchTop::DefaultTab::title);
    for (const SceneName scene :
         {HomeScene, MyPageScene, BookshelfScene, VoteHomeScene, VoteRankingScene, VoteOfficeScene})
        if (name == EnumName(scene)) CommonSceneManager::Go(scene);
}

// Runs the banner's action. A vote's banners support fewer actions than the banners of the home screen, and
// use other names for the screens.
void Follow(Component& screen, const MVoteAnnounceBannerDto& banner) {
    // Scenes are handled first because their names differ here from those that RunAction gets from
    // other banners. The second test relies on the numeric order of the action types: those above
    // WEB_VIEW are ignored.
    if (banner.actionType == BannerActions::SCENE)
        OpenScene(banner.actionData);
    else if (banner.actionType <= BannerActions::WEB_VIEW)
        BannerActions::RunAction(screen, banner.actionType, banner.actionData, EventLogConfig::ROUTE_BANNER);
}

}  // namespace

void OnTapVoteBanner(Component& screen, const MVoteAnnounceBannerDto& banner, const std::string& imageUrl) {
    // The route is set before the action, so that it is already in place when the next screen
    // opens.
    EventLogDao::SetBannerRoute(EventLogConfig::ROUTE_VOTE_ANNOUNCE_CONTAINER, imageUrl);
    Follow(screen, banner);
    const std::string line = fmt::format(Message::TapVoteEventBanner, 0, 0, 0, "", 0, imageUrl,
                                         Tacet::TcPlugin::GetPlatformID(), 0);
    screen.Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG, 0));
}
