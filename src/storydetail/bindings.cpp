#include "platform/at_start.h"
#include "shell/web/page_screens.h"
#include "storydetail/storydetail.h"

static const AtStart bindings([] {
    pageScreens->StoryDetail = [](int gstoryId) { StoryDetail::Show(gstoryId); };
});
