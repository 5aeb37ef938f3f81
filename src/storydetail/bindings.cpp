#include "platform/at_start.h"
#include "shell/web/page_screens.h"
#include "storydetail/storydetail.h"

namespace {
const AtStart bindings([] { pageScreens->StoryDetail = StoryDetail::Show; });
}
