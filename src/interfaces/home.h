// Updates the home, and opens its lists and banners. The data of the home is in HomeData()
// (shared/home/home_dao.h).
#pragma once

#include "core/net/home_layout_type.h"
#include "platform/scene/task.h"

class Component;
class Object;

namespace Home {

// Loads HomeData() again, from any screen, and updates the home if it is open.
Task<> Reload();

// These two do nothing if the home isn't open.
void SetIconButton();    // updates the round buttons after the offers have changed
void UpdateTabBadges();  // updates the badges on the tabs after the reader has opened something new

// Fits a scrolling list into a page of the home: the list ends above the home's buttons, which move away
// while the reader scrolls, and the "back to top" button scrolls this list.
void FitListToPage(Object& list);

// Shows an advertisement for another app of the publisher in the shop's banner (Parts/Banner). Returns false
// if the server has none for this reader; the banner then stays hidden.
bool ShowShopBanner(Object& banner);

}  // namespace Home

// Popups with the complete list of a block. They load the list first if necessary. `popupId` selects the
// picture and the text above the list; 0 for none.
namespace SeeMore {

Task<> ShowBlock(E_HomeLayoutType type, int layoutId, int popupId);
Task<> ShowTile(int groupId, int layoutId, int popupId);  // lists the stories of a tile
void ShowSeeMoreBundlPopup(int layoutId, int popupId);

}  // namespace SeeMore

// The server's numbers for what a tap on a banner does.
namespace BannerActions {

enum Action {
    SCENE = 1,  // opens a screen; `data` is its name
    STORY_PLAY,
    TITLE_PAGE,
    GSTORY_POPUP,
    WEB_BROWSER,  // opens a page in the device's browser
    WEB_VIEW,     // opens a page inside the app
    SEE_MORE,
    GACHA_EVENT,
    PROMOTION_SUMMARY,  // lists all campaigns
};

// `data`: the name of a screen, an id or an address, depending on the action. An unknown screen or a text
// that isn't an id has no effect. `headerLayout`: for SEE_MORE, id of the block whose header the list shows.
void RunAction(Component& block, int action, const std::string& data, const char* storyRoute,
               int headerLayout = 0);

}  // namespace BannerActions
