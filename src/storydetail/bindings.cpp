/*
 * Registers at start the function through which pageScreens opens a story's popup.
 */
#include "doors/storydetail.h"
#include "platform/at_start.h"
#include "shell/web/page_screens.h"

static const AtStart bindings([] {
    pageScreens->StoryDetail = [](int gstoryId, std::string route) {
        StoryDetail::Show(gstoryId, std::move(route));
    };
});
