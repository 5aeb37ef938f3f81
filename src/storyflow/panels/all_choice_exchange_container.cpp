/*
 * Offers all choices of a story for hearts, and then begins the story with or without them.
 * ShowPopup() fixes the story in storyId_ and fills the card. Ask() then repeats question, shop
 * and payment until the reader declines, the payment settles the matter or the server offers
 * another story. These paths end in OnReadStoryButton(), which begins the story or closes the
 * popup.
 */
#include "storyflow/panels/all_choice_exchange_container.h"

#include "core/storage/session_data.h"
#include "interfaces/shop.h"
#include "interfaces/storyflow.h"
#include "platform/scene/component_types.h"
#include "shell/calls/event_log_config.h"
#include "shell/calls/refresh_user.h"
#include "shell/calls/spend.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "storyflow/panels/story_card.h"
#include "storyflow/story_offers.h"
#include "storyflow/texts.h"

using namespace SessionDataKey;

void AllChoiceExchangeContainer::ShowPopup() {
    // Cleared here so that Exchange() can tell, after a failed payment, whether the offer has been
    // made again.
    SessionData::Set(EXCHANGE_ALL_CHOICE_FLAG, false);
    storyId_ = User().allChoiceMgstoryId;
    const auto story = ListedStory::IncludingHidden(storyId_);
    // Without a listed story there is no card to fill, so the panel is skipped.
    if (!story) return OnReadStoryButton();
    const auto read = MasterDao::MGstoryDao()->GetAnyDto(SessionData::Get<int>(GSTORY_ID));
    const bool isNext = StoryFlow::LastStoryEnd().nextGstoryId == storyId_;
    // The message names the story that has just been read, not the one on offer. It is left out if
    // the offered story isn't the next one.
    FillStoryCard(Host(), story,
                  isNext && read ? fmt::format(Message::NextChapterPlayPopupMessage, read->name) : "");
    Host().SetShown(true);
}

void AllChoiceExchangeContainer::ShowExchangeAllChoicePopup() { StartOnce(Ask()); }

// Repeats the question while the server offers this story, as any reply may change the price.
Task<> AllChoiceExchangeContainer::Ask() {
    bool isOver = false;
    while (!isOver && User().allChoiceMgstoryId == storyId_) {
        // Read anew in each round. The same number is shown, compared with the reader's hearts and
        // sent, so the reader pays the price they agreed to.
        const int hearts = User().allChoiceHeartNumber;
        const bool isWanted = co_await CommonPopupManager::Ask(
            fmt::format(Message::AllChoiceExchangePopupMessage, hearts), Message::Yes, Message::No,
            MessagePopup::DelayedButton::Left, Message::AllChoiceExchangePopupCoution);
        if (!isWanted)
            isOver = true;
        else if (User().Heart() < hearts)
            co_await VisitShop(hearts);  // afterwards, the loop asks again
        else
            isOver = co_await Exchange(hearts);
    }
    OnReadStoryButton();
}

Task<> AllChoiceExchangeContainer::VisitShop(int hearts) {
    const auto tab = co_await Shop::AskToBuyHearts(hearts, User().isBeginnerSetForSale);
    if (tab) co_await Shop::OpenAndWait(*tab);
}

Task<bool> AllChoiceExchangeContainer::Exchange(int hearts) {
    const Payment paid = co_await CommonWebRequest::Spend(
        CairnConfig::API_POST_EXCHANGE_ALL_CHOICE,
        {{"all_choice_heart_number", hearts}, {"m_gstory_id", storyId_}}, PaymentCheck::ByHearts(hearts));
    if (paid) SessionData::Set(EXCHANGED_ALL_CHOICE_STORY_FLAG, true);
    if (paid) co_return true;
    co_await CommonWebRequest::RefreshUser();  // the price may have changed
    // If the refreshed data has set the flag again, the offer still stands: the result is false,
    // and Ask() repeats the question with the current price. Otherwise the loop ends without a
    // purchase.
    co_return !SessionData::Get(EXCHANGE_ALL_CHOICE_FLAG);
}

void AllChoiceExchangeContainer::OnReadStoryButton() {
    // Begins the story only if it is the one noted as next. For another id, closing the popup is
    // all that is left to do.
    if (StoryFlow::TakeNextStoryId() != storyId_) return CommonPopupManager::ClosePopup();
    StoryFlow::Begin({.gstoryId = storyId_,
                      .storyType = User().resumeStoryType,
                      .chapterStoryType = User().resumeChapterStoryType,
                      .route = EventLogConfig::ROUTE_ALL_CHOICE_EXCHANGE_CONTAINER});
}

static const auto type =
    ComponentType<AllChoiceExchangeContainer>("AllChoiceExchangeContainer")
        .Method("OnReadStoryButton", &AllChoiceExchangeContainer::OnReadStoryButton)
        .Method("ShowExchangeAllChoicePopup", &AllChoiceExchangeContainer::ShowExchangeAllChoicePopup);
