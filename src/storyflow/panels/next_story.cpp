// Panels that offer the next story, which is free to start.

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/calls/reports.h"
#include "storyflow/panels/begin_from_panel.h"
#include "storyflow/panels/panels.h"
#include "storyflow/panels/recommended_stories.h"
#include "storyflow/panels/story_card.h"
#include "storyflow/panels/story_clear_popup.h"
#include "storyflow/story_offers.h"
#include "storyflow/texts.h"

using namespace SessionDataKey;
using Offer = StoryClearPopup::Offer;

namespace {

// Stores the story for a panel of the home. The stored fields are separated by commas.
void KeepOffer(const MGstoryDto& story) {
    // A comma in the name would shift the fields after it, so each becomes a space in this copy:
    // "Rain,Snow" is stored as "Rain Snow".
    std::string name = story.name;
    std::ranges::replace(name, ',', ' ');
    Tacet::TcPermanentData::SetDataArray(
        PrefsDataKey::NEXT_FREE_STORY_DATA,
        {std::to_string(story.gstoryId), std::to_string(StoryFlow::LastStoryEnd().nextScenarioId), name,
         story.ImgUrl()});
}

}  // namespace

// Stores the offer before it loads the caption and opens the popup. If the reader closes the popup
// without the read button, the stored offer remains.
Task<> NextStoryFreePopupContainer::Show() {
    const auto next = ListedStory::IncludingHidden(StoryFlow::TakeNextStoryId());
    // Returning here leaves the session flag and an offer stored earlier as they were.
    if (!next) co_return;
    SessionData::Set(NEXT_FREE_STORY_PANEL_FLAG, false);
    KeepOffer(*next.story);
    const int id = next.story->gstoryId;
    const auto recommended = co_await RecommendStoryDao::Using({{"next_gstory_id", id}});
    co_await StoryClearPopup::Open(StoryClearPopup::NEXTGSTORYFREE, [&](Offer offer) {
        FillStoryCard(offer.panel, next, recommended.nextStoryCaption);
        ColorReadButton(offer.panel, next);
        offer.SetButton("ReadButton", Message::ReadButtonMessage, [popup = &offer.popup, id] {
            const std::string line = fmt::format(Message::TapReadNextStory, id);
            // The log call runs as a task of the popup and isn't awaited, so the story begins
            // without waiting for the reply.
            popup->Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::NEXT_STORY_RECOMMEND));
            BeginFromPanel(id, StoryFlow::LastStoryEnd().nextScenarioId);
            // The reader has taken the offer, so its stored copy goes.
            Tacet::TcPermanentData::Delete(PrefsDataKey::NEXT_FREE_STORY_DATA);
        });
    });
}

// Shows the next story with a row of recommendations or, if none can be shown, on the panel for a
// free story alone.
Task<> NextGstoryReccomendPopupContainer::Show() {
    const auto next = ListedStory::IncludingHidden(StoryFlow::TakeNextStoryId());
    const auto read = MasterDao::MGstoryDao()->GetAnyDto(SessionData::Get(GSTORY_ID));
    if (!next) co_return;
    const int id = next.story->gstoryId;
    RecommendStoryDao recommended;
    // Without catalogue data for the story that was read, there is no title or character to ask
    // about. `recommended` then keeps its defaults and no request is sent.
    if (read)
        recommended = co_await RecommendStoryDao::Using(
            {{"title_id", read->titleId}, {"chara_id", read->charaId}, {"next_gstory_id", id}});
    // Uses the same filter as FillRecommended(), so a reply that lists just stories unknown to the
    // catalogue counts as empty, and the reader doesn't get a blank row.
    const bool isAlone = ShownStories(recommended.storyList).empty();
    const auto type = isAlone ? StoryClearPopup::NEXTGSTORYFREE : StoryClearPopup::GSTORYRECOMMEND;
    co_await StoryClearPopup::Open(type, [&](Offer offer) {
        FillStoryCard(offer.panel, next, recommended.nextStoryCaption);
        ColorReadButton(offer.panel, next);
        // The row is looked up just for the GSTORYRECOMMEND panel; the other type is opened
        // without filling one.
        if (!isAlone) FillRecommended(*offer.panel.Child("Recommended"), recommended);
        offer.SetButton("ReadButton", Message::ReadButtonMessage,
                        [id] { BeginFromPanel(id, StoryFlow::LastStoryEnd().nextScenarioId); });
    });
}
