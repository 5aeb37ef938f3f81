// The screens above this floor that web pages can open. Each feature binds its own when the app
// starts (platform/at_start.h).
#pragma once

#include "core/json/json.h"
#include "core/net/home_layout_type.h"
#include "platform/run_state.h"
#include "platform/scene/task.h"

class PageCommand;
class WebViewPopup;

struct PageScreens {
    // Each takes the page's place, and leads back to it.
    std::function<void(WebViewPopup&, const PageCommand&)> Story, ChatStory;

    // Each opens over the page.
    std::function<void(int gstoryId, std::string route)> StoryDetail;
    std::function<void(std::string pictureUrl)> AlbumDownload;
    std::function<void(int itemId, int couponType)> CouponDetail;
    std::function<void(const WebViewPopup&, std::string movieUrl)> Movie;
    std::function<void(int bundleId)> BundleDetail;
    std::function<void(std::string path)> BgmPlay;
    std::function<void(int titleId)> Campaign;
    std::function<void(int tab)> Shop;       // as the session's SHOP_POPUP_TAB
    std::function<void()> ShopSubscription;  // for those who have none

    // Lists of the home. False: it hasn't loaded this one yet, which LoadSeeMore does.
    std::function<bool(E_HomeLayoutType layoutType, int layoutId, int popupId)> SeeMore;
    std::function<bool(int groupId, int layoutId, int popupId)> SeeMoreFeature;
    std::function<void(int layoutId, int popupId)> SeeMoreBundle;
    std::function<Task<>(Json::Object fields)> LoadSeeMore;

    std::function<std::optional<int>()> CurrentVote;  // its id
};
inline RunState<PageScreens> pageScreens;
