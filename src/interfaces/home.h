// What other screens may ask of the home. What the server last said of it: HomeData(),
// shared/home/home_dao.h.
#pragma once

#include "core/net/home_layout_type.h"
#include "platform/scene/task.h"

class Component;
class Object;

namespace Home {

// Loads HomeData() again, from any screen, and updates the home if it is open.
Task<> Reload();

// While another screen is open, these two do nothing.
void SetIconButton();    // the offers that have a round button have changed
void UpdateTabBadges();  // updates the badges on the tabs after the reader has looked

// For a list on a page of the home: it ends above what the home offers there, the buttons over it make room
// while it is scrolled, and the link back to the top leads to its start.
void MakeRoomFor(Object& list);

// Shows one of the maker's other apps in the shop's banner (Parts/Banner). False where the server has none
// for this reader: the banner stays hidden.
bool ShowShopBanner(Object& banner);

}  // namespace Home

// Whole lists over the current screen. The home may have to load one first.
namespace SeeMore {

Task<> ShowBlock(E_HomeLayoutType type, int layoutId, int popupId);
Task<> ShowTile(int groupId, int layoutId, int popupId);  // the stories behind it
void ShowSeeMoreBundlPopup(int layoutId, int popupId);    // all sets of stories

}  // namespace SeeMore

// What a banner does when it is tapped, by the numbers that the server has for it.
namespace BannerActions {

enum Action {
    SCENE = 1,  // with the name of a screen
    STORY_PLAY,
    TITLE_PAGE,
    GSTORY_POPUP,
    WEB_BROWSER,
    WEB_VIEW,
    SEE_MORE,  // the whole list of a block
    GACHA_EVENT,
    PROMOTION_SUMMARY,
};

// `data` is a name, an id or an address. What it doesn't fit, and what leads to a screen that isn't there,
// does nothing. `storyRoute`: how the reader came to a chapter that begins here, for the event log.
// `headerLayout`: the block whose header a whole list gets in place of its own.
void Follow(Component& block, int action, const std::string& data, const char* storyRoute,
            int headerLayout = 0);

}  // namespace BannerActions
