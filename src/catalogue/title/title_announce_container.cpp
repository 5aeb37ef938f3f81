/*
 * Fills a carousel with the open title's banners and carries out a banner's action when it is
 * tapped. ShowBanners puts the tutorial banner first or last, depending on the state of the
 * reader's tutorial. A tap goes through OnTapBanner, which checks the data, lets OpenBannerTarget
 * open the target and then logs the tap.
 */
#include "catalogue/title/title_announce_container.h"

#include "catalogue/texts.h"
#include "catalogue/title/title_scene_controller.h"
#include "core/device/tc_plugin.h"
#include "interfaces/bonuses.h"
#include "interfaces/home.h"
#include "interfaces/search.h"
#include "interfaces/storyflow.h"
#include "platform/device/date_time.h"
#include "platform/parse_number.h"
#include "platform/scene/component_types.h"
#include "platform/ui/button.h"
#include "platform/ui/lists/carousel.h"
#include "shell/calls/event_log.h"
#include "shell/calls/reports.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "shell/widgets/banner_picture.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

constexpr auto kNewReader = std::chrono::days(6);

bool IsTutorial(const Json::Shared<MTitleAnnounceBannerDto>& banner) { return banner->tutorialId == 1; }

// Banners can name only these three scenes, spelled exactly like the enumerators; any other name
// gives no scene.
std::optional<SceneName> SceneOf(std::string_view name) {
    using enum SceneName;
    for (const SceneName scene : {HomeScene, MyPageScene, BookshelfScene})
        if (name == EnumName(scene)) return scene;
    return std::nullopt;
}

// The tutorial banner is due six days after the date that the server sends for the title, unless the reader
// has bought one of the title's stories.
bool IsTutorialDue(int title) {
    // The time of day is cut off, so for the 10th, the banner is due during the whole of the 16th.
    const auto today = std::chrono::floor<std::chrono::days>(Dates::Now());
    return User().GetShowTutorialTitleDate(title) + kNewReader <= today && !User().isTitlePurchase(title);
}

}  // namespace

TitleAnnounceContainer::Banners TitleAnnounceContainer::BannerSort(Banners banners, bool isTutorialFirst) {
    // Searches from the end, so the last tutorial banner is the one that stays. From A, T1, B, T2
    // comes T2, A, B, or A, B, T2 if the tutorial isn't first.
    const auto last = std::find_if(banners.rbegin(), banners.rend(), IsTutorial);
    if (last == banners.rend()) return banners;
    // Copied before the erasure, which makes `last` invalid.
    const auto tutorial = *last;
    std::erase_if(banners, IsTutorial);
    banners.insert(isTutorialFirst ? banners.begin() : banners.end(), tutorial);
    return banners;
}

bool TitleAnnounceContainer::ShowBanners() {
    const int title = TitleSceneController::TitleId();
    Banners banners = MasterDao::MTitleAnnounceBannerDao()->GetDtoListTitle(title);
    // With fewer than two banners there is nothing to sort, and the tutorial's state isn't
    // touched.
    if (banners.size() > 1) {
        const bool isTutorialOpen = User().GetDtoTutorialDisplay(TitleSceneBanner, title);
        const bool isTutorialFirst = isTutorialOpen && IsTutorialDue(title);
        // If the tutorial is open but not due, its update starts now and the banner goes to the
        // end. While it is due, no update starts here, so the banner stays in front.
        if (isTutorialOpen && !isTutorialFirst)
            Start(TutorialUpdateDao::Using(TitleSceneBanner, true, title));
        banners = BannerSort(std::move(banners), isTutorialFirst);
    }
    Host().First<Carousel>()->Fill(banners.size(), [&](Object& cell, std::size_t entry) {
        const auto& banner = banners[entry];
        LoadBannerPicture(cell, banner->ImgUrl());
        // The tap comes after this method has returned, so it holds the banner itself and not a
        // reference into the local list.
        cell.Get<Button>()->tap.Add([this, banner] { OnTapBanner(*banner); });
    });
    return !banners.empty();
}

void TitleAnnounceContainer::OnTapBanner(const MTitleAnnounceBannerDto& banner) {
    EventLogDao::SetBannerRoute(EventLogConfig::ROUTE_TITLE_ANNOUNCE_CONTAINER, banner.ImgUrl());
    using enum MTitleAnnounceBannerDto::ACTION_TYPE;
    // Compares the numbers of the action types, so each type numbered from STORY_PLAY to
    // GSTORY_POPUP needs numeric data. If the data isn't a number, the tap neither opens nor logs
    // anything.
    const bool needsNumber = banner.actionType >= STORY_PLAY && banner.actionType <= GSTORY_POPUP;
    if (needsNumber && !ParseNumber<int>(banner.actionData)) return;
    OpenBannerTarget(banner);
    // The order of the values must match the placeholders in TapTitleBanner, where the title's id
    // stands as category_type. Fields without a value here are 0 or empty.
    const std::string line = fmt::format(Message::TapTitleBanner, banner.titleId, 0, 0, "", 0,
                                         banner.ImgUrl(), Tacet::TcPlugin::GetPlatformID(), 0);
    Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG, 0));
}

void TitleAnnounceContainer::OpenBannerTarget(const MTitleAnnounceBannerDto& banner) {
    using enum MTitleAnnounceBannerDto::ACTION_TYPE;
    const std::string& data = banner.actionData;
    switch (banner.actionType) {
        case SCENE:
            // The list of titles is opened as a tab of the search, not through SceneOf. A name
            // that SceneOf doesn't know does nothing.
            if (data == "TitleListScene")
                SearchTop::Open(SearchTop::DefaultTab::title);
            else if (const auto scene = SceneOf(data))
                CommonSceneManager::Go(*scene);
            return;
        case STORY_PLAY:
            // Numbers below 1 start no story.
            if (const int scenario = ParseNumber<int>(data).value_or(0); scenario > 0)
                StoryFlow::Begin({.scenarioId = scenario, .route = EventLogConfig::ROUTE_BANNER});
            return;
        case TITLE_PAGE:
        case GSTORY_POPUP:
        case WEB_BROWSER:
        case WEB_VIEW:  // BannerActions has the same numbers for these four
            return BannerActions::RunAction(*this, static_cast<int>(banner.actionType), data,
                                            EventLogConfig::ROUTE_BANNER);
        case CAMPAIGN_PAGE:
            return Campaigns::ShowList();
        // A type without a case opens nothing, but OnTapBanner still goes on to log the tap.
        default:
            return;
    }
}

static const auto type = ComponentType<TitleAnnounceContainer>("TitleAnnounceContainer");
