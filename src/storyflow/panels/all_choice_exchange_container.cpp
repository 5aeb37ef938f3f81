#include "storyflow/panels/all_choice_exchange_container.h"

#include "core/storage/session_data.h"
#include "doors/shop.h"
#include "doors/storyflow.h"
#include "platform/scene/types.h"
#include "shell/calls/event_log.h"
#include "shell/calls/event_log_config.h"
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
    SessionData::Set(EXCHANGE_ALL_CHOICE_FLAG, false);
    const auto story = ListedStory::Any(User().allChoiceMgstoryId);
    if (!story) return OnReadStoryButton();
    const auto read = MasterDao::MGstoryDao()->GetAnyDto(SessionData::Get<int>(GSTORY_ID));
    const bool isNext = StoryFlow::Ended().nextGstoryId == story.story->gstoryId;
    FillStoryCard(Host(), story,
                  isNext && read ? fmt::format(Message::NextChapterPlayPopupMessage, read->name) : "");
    Host().SetShown(true);
}

void AllChoiceExchangeContainer::ShowExchangeAllChoicePopup() { StartOnce(Ask()); }

Task<> AllChoiceExchangeContainer::Ask() {
    const std::string text = fmt::format(Message::AllChoiceExchangePopupMessage, User().allChoiceHeartNumber);
    bool isOver = false;
    while (!isOver) {
        const bool isWanted = co_await CommonPopupManager::Ask(text, Message::Yes, Message::No,
                                                               Message::AllChoiceExchangePopupCoution);
        if (!isWanted)
            isOver = true;
        else if (User().Heart() < User().allChoiceHeartNumber)
            co_await VisitShop();  // and back: the question comes again
        else
            isOver = co_await Exchange();
    }
    OnReadStoryButton();
}

Task<> AllChoiceExchangeContainer::VisitShop() {
    const auto tab = co_await Shop::TellOfMissingHearts(User().allChoiceHeartNumber, User().hasBeginnerSet);
    if (tab) co_await Shop::Visit(*tab);
}

Task<bool> AllChoiceExchangeContainer::Exchange() {
    const int hearts = User().allChoiceHeartNumber, story = User().allChoiceMgstoryId;
    const Payment paid = co_await CommonWebRequest::Spend(
        CairnConfig::API_POST_EXCHANGE_ALL_CHOICE,
        {{"all_choice_heart_number", hearts}, {"m_gstory_id", story}}, Proof::Hearts(hearts));
    if (paid) SessionData::Set(EXCHANGED_ALL_CHOICE_STORY_FLAG, true);
    co_return paid.hasCounted;
}

void AllChoiceExchangeContainer::OnReadStoryButton() {
    const int next = StoryFlow::TakeNextStory(), story = User().allChoiceMgstoryId;
    if (next != story) return CommonPopupManager::ClosePopup();
    StoryFlow::Begin({.gstoryId = story,
                      .storyType = User().resumeStoryType,
                      .chapterStoryType = User().resumeChapterStoryType,
                      .route = EventLogConfig::ROUTE_ALL_CHOICE_EXCHANGE_CONTAINER});
}

static const auto type =
    ComponentType<AllChoiceExchangeContainer>("AllChoiceExchangeContainer")
        .Method("OnReadStoryButton", &AllChoiceExchangeContainer::OnReadStoryButton)
        .Method("ShowExchangeAllChoicePopup", &AllChoiceExchangeContainer::ShowExchangeAllChoicePopup);
