/*
 * Opens what a banner or a promotion leads to, chosen by an action number. RunAction serves the
 * actions that take a name, an address or nothing, and gives the rest to FollowNumber once their
 * text has been read as an int. An action that neither switch knows does nothing.
 */
#include "interfaces/home.h"

#include "core/storage/session_data.h"
#include "home/seemore/see_more.h"
#include "interfaces/catalogue.h"
#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "interfaces/webpages.h"
#include "platform/parse_number.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/web/open_in_browser.h"
#include "shell/web/web_pages.h"

using namespace SessionDataKey;

namespace {

void OpenPromotions() { CommonPopupManager::ShowPopup(CairnConfig::POPUP_PROMOTION_SUMMARY); }

void FollowNumber(Component& block, int action, int id, const char* storyRoute, int headerLayout) {
    using namespace BannerActions;
    switch (action) {
        case STORY_PLAY:
            return StoryFlow::Begin({.chapterId = id, .route = storyRoute});
        case TITLE_PAGE:
            return Titles::OpenPage(id);
        case GSTORY_POPUP:
            return StoryDetail::Show(id, EventLogConfig::ROUTE_BANNER);
        case SEE_MORE:
            // ShowLayout is a task here. FollowNumber can't await it, so it is started on the
            // block.
            block.Start(SeeMore::ShowLayout(id, headerLayout));
            return;
        case GACHA_EVENT:
            // Go takes only the scene, so the id has to be in SessionData before the change.
            SessionData::Set(GACHA_EVENT_SCENE_GACHA_ID, id);
            return CommonSceneManager::Go(SceneName::GachaEventTopScene);
        default:
            return;
    }
}

}  // namespace

void BannerActions::RunAction(Component& block, int action, const std::string& data, const char* storyRoute,
                              int headerLayout) {
    switch (action) {
        case SCENE:
            return SceneLinks::Open(data);
        case WEB_BROWSER:
            return WebPages::OpenInBrowser(block, data);
        case WEB_VIEW:
            WebPages::Open(data);
            return;
        case PROMOTION_SUMMARY:
            return OpenPromotions();
        default:
            // STORY_PLAY with "45" begins chapter 45. Text that isn't an int ends here, before any
            // screen is touched.
            if (const auto id = ParseNumber<int>(data))
                FollowNumber(block, action, *id, storyRoute, headerLayout);
    }
}
