#include "home/home.h"
#include "platform/at_start.h"
#include "shell/web/page_screens.h"
#include "storydetail/storydetail.h"

namespace {
const AtStart bindings([] {
    pageScreens->StoryDetail = [](int gstoryId) { StoryDetail::Show(gstoryId); };
    homeOffers->ShowTimeSalePopup = [] { StoryDetail::ShowTimeSale(); };
});
}
