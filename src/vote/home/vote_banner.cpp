#include "vote/home/vote_banner.h"

#include "catalogue/catalogue.h"
#include "core/device/tc_plugin.h"
#include "core/storage/session_data.h"
#include "core/storage/string_utility.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/web/outside.h"
#include "shell/web/web_pages.h"
#include "storydetail/storydetail.h"
#include "vote/texts.h"

using enum SessionDataKey;

namespace {

enum ActionType { Scene = 1, StoryPlay, TitlePage, StoryPopup, WebBrowser, WebPage };

void OpenScene(Component& screen, std::string_view name) {
    using enum SceneName;
    for (const SceneName scene : {HomeScene, MyPageScene, BookshelfScene, SearchTop, VoteHomeScene,
                                  VoteRankingScene, VoteOfficeScene})
        if (name == EnumName(scene)) screen.Start(CommonSceneManager::LoadScene(scene));
}

Task<> OpenOutside(std::string address) { co_await WebPages::OpenOutside(std::move(address)); }

void Follow(Component& screen, const MVoteAnnounceBannerDto& banner) {
    const std::string& data = banner.actionData;
    const int number = StringUtility::ToInt(data).value_or(0);
    switch (banner.actionType) {
        case Scene:
            return OpenScene(screen, data);
        case StoryPlay:
            if (number == 0) return;
            EventLogDao::SetStoryStartRoute(EventLogConfig::ROUTE_BANNER);
            SessionData::Set(STORY_CHAPTER_ID, number);
            screen.Start(CommonSceneManager::LoadScene(SceneName::StoryScene));
            return;
        case TitlePage:
            if (number != 0) Titles::OpenPage(screen, number);
            return;
        case StoryPopup:
            EventLogDao::SetStoryDetailRoute(EventLogConfig::ROUTE_BANNER);
            if (number != 0) StoryDetail::Show(number);
            return;
        case WebBrowser:
            screen.Start(OpenOutside(data));
            return;
        case WebPage:
            WebPages::Open(data);
            return;
        default:
            return;
    }
}

}  // namespace

void OnTapVoteBanner(Component& screen, const MVoteAnnounceBannerDto& banner, const std::string& imageUrl) {
    EventLogDao::SetBannerRoute(EventLogConfig::ROUTE_VOTE_ANNOUNCE_CONTAINER);
    EventLogDao::SetBannerImageUrl(imageUrl);
    Follow(screen, banner);
    const std::string line =
        fmt::format(Message::TapVoteEventBanner, 0, 0, 0, "", 0, imageUrl, Tacet::TcPlugin::GetPlatformID(),
                    SessionData::Get<int>(TAPLOG_BANNER_TYPE));
    screen.Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG, 0));
}
