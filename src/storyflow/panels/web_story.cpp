// The panel at the end of a story that continues on a web page. Its button opens that page.

#include "core/storage/session_data.h"
#include "shell/calls/event_log.h"
#include "shell/web/open_in_browser.h"
#include "storyflow/panels/panels.h"
#include "storyflow/panels/recommended_stories.h"
#include "storyflow/panels/story_card.h"
#include "storyflow/panels/story_clear_popup.h"
#include "storyflow/texts.h"

// Ends without a popup if the story in the session isn't listed or has no link. Otherwise it loads
// the recommendations before opening, because they decide which panel is shown.
Task<> WebStoryPopupContainer::ShowPopup() {
    const ListedStory read(SessionData::Get<int>(SessionDataKey::GSTORY_ID));
    if (!read || read.story->link.empty()) co_return;
    const int id = read.story->gstoryId;
    const auto recommended = co_await RecommendStoryDao::Using(
        {{"free_gstory_recommend_flag", false}, {"read_gstory_id", 0}, {"next_gstory_id", id}});
    // Tests what ShownStories leaves of the reply, not the reply itself: if that is nothing, the
    // panel without recommendations is used.
    const bool isAlone = ShownStories(recommended.storyList).empty();
    const auto type = isAlone ? StoryClearPopup::NEXTSTORYPURCHASE : StoryClearPopup::WEBSTORY;
    co_await StoryClearPopup::Open(type, [&](StoryClearPopup::Offer offer) {
        FillStoryCard(offer.panel, read, recommended.nextStoryCaption);
        if (!isAlone) FillRecommended(*offer.panel.Child("Recommended"), recommended);
        // The tap comes after this function has returned, so it keeps its own copies of the
        // popup's address and the story pointer instead of references to locals.
        offer.SetButton("ReadButton", Message::WebConfirmButton, [popup = &offer.popup, story = read.story] {
            popup->Start(EventLogDao::DoEventLogAPI(
                EventLogConfig::ACTION_BUTTON_TAP, EventLogDao::CurrentScreenName(), "WebStoryPopupContainer",
                "WebUrl", fmt::format("|story={}|", story->gstoryId)));
            WebPages::OpenInBrowser(*popup, story->link);
        });
    });
}
