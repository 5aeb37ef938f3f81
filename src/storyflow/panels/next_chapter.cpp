// Panels that offer the next part or chapter of the story that was read, or all choices of a story.

#include "core/storage/session_data.h"
#include "interfaces/storyflow.h"
#include "state/user/user_dao.h"
#include "storyflow/data/next_detail.h"
#include "storyflow/panels/all_choice_exchange_container.h"
#include "storyflow/panels/begin_from_panel.h"
#include "storyflow/panels/panels.h"
#include "storyflow/panels/story_card.h"
#include "storyflow/panels/story_clear_popup.h"
#include "storyflow/panels/unlock.h"
#include "storyflow/story_offers.h"
#include "storyflow/texts.h"

using namespace SessionDataKey;
using Offer = StoryClearPopup::Offer;

namespace {

// Declared ahead because the two functions call each other: the button starts the purchase, and a
// purchase that doesn't begin the part fills the panel again.
Task<> BuyNextPart(Ref<StoryClearPopup> popup, Ref<Object> panel, int next, StoryEndNextDetailDto detail);

// Sets the card, the caption and the tap handler together from one `detail`, so the price on the
// button and the action behind it belong to the same reply.
void FillNextPart(Offer offer, int next, const StoryEndNextDetailDto& detail) {
    const auto read = ListedStory::IncludingHidden(SessionData::Get<int>(GSTORY_ID));
    FillStoryCard(offer.panel, read, Message::NextStoryPurchaseMessage);
    ColorReadButton(offer.panel, read);
    // An unbought part that costs 30 is open to a member if memberFreeFlag is 1; with 0 the
    // caption shows the 30 and a tap starts the purchase. A part that costs 0 is open to
    // everybody.
    const bool isOpen = User().isGstoryPurchase(next) || detail.nextStoryPoint < 1 ||
                        (User().IsMember() && detail.memberFreeFlag == 1);
    const std::string caption =
        !isOpen ? fmt::format(Message::NextStoryPurchaseButton, detail.ChapterText(), detail.nextStoryPoint)
        : detail.chapterNo.empty() ? Message::NextStoryButton
                                   : fmt::format(Message::NextStoryPurchaseButton2, detail.chapterNo);
    // The handler runs after this function has returned, so it needs its own copy of `detail`,
    // which is a reference here.
    offer.SetButton("ReadButton", caption, [=, popup = &offer.popup, object = &offer.panel] {
        if (isOpen)
            BeginFromPanel(next, detail.scenarioId);
        else
            popup->Start(BuyNextPart(popup, object, next, detail));
    });
}

// Lets the reader buy the next part. If they don't, loads the offer again, as the price may have changed.
Task<> BuyNextPart(Ref<StoryClearPopup> popup, Ref<Object> panel, int next, StoryEndNextDetailDto detail) {
    const StoryTap::ExchangeStory part{.gstoryId = next, .isInPlan = detail.memberFreeFlag == 1};
    if (co_await BuyAndBegin(part, next, detail.scenarioId)) co_return;
    // The request takes the story that was read, not `next`, as in Show().
    const auto latest = co_await StoryEndNextDetailDao::OfNextChapter(SessionData::Get<int>(GSTORY_ID));
    if (!latest) co_return popup->OnTapCloseutton();
    // The popup stays open. If the new price is 0, the same button now begins the part without a
    // purchase.
    FillNextPart({*panel, *popup}, next, *latest);
}

}  // namespace

Task<> NextStoryPurchasePopupContainer::Show() {
    const int next = StoryFlow::TakeNextStoryId();
    const auto detail = co_await StoryEndNextDetailDao::OfNextChapter(SessionData::Get<int>(GSTORY_ID));
    if (!detail || next == 0) co_return;
    // Capturing by reference works because this coroutine keeps `next` and `detail` until Open()
    // ends.
    co_await StoryClearPopup::Open(StoryClearPopup::NEXTSTORYPURCHASE,
                                   [&](Offer offer) { FillNextPart(offer, next, *detail); });
}

Task<> NextChapterPlayPopupContainer::ShowPopup() {
    const int story = SessionData::Get<int>(GSTORY_ID);
    const auto detail = co_await StoryEndNextDetailDao::OfNextChapter(story);
    // A scenario id of 0 counts as no next chapter, so no popup opens.
    if (!detail || detail->scenarioId == 0) co_return;
    co_await StoryClearPopup::Open(StoryClearPopup::NEXTCHAPTERPLAY, [&](Offer offer) {
        FillStoryCard(offer.panel, ListedStory::IncludingHidden(story), detail->FinishedText(),
                      StoryFlow::LastStoryEnd().storyName);
        offer.SetButton("ReadButton", Message::NextChapterPlayPopupButton,
                        [story, scenario = detail->scenarioId] { BeginFromPanel(story, scenario); });
    });
}

Task<> AllChoicePanel::Show() {
    co_await StoryClearPopup::Open(StoryClearPopup::ALLCHOICEEXCHANGE, [](Offer offer) {
        offer.panel.Get<AllChoiceExchangeContainer>()->ShowPopup();
    });
}
