// What a banner of the home does when it is tapped, by the numbers that the server has for it.
#pragma once

class Component;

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
