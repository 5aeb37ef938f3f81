#include "storyflow/panels/clear_popup_scene_controller.h"

#include "core/json/record.h"
#include "core/storage/session_data.h"
#include "interfaces/bonuses.h"
#include "interfaces/coupons.h"
#include "interfaces/review.h"
#include "interfaces/shop.h"
#include "interfaces/story_end.h"
#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "platform/scene/component_types.h"
#include "shared/home/until_sale_end.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/event_log_config.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/web/web_pages.h"
#include "state/master/function_dao.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "storyflow/panels/gstory_popup_container.h"
#include "storyflow/panels/next_story_popup.h"
#include "storyflow/panels/panels.h"
#include "storyflow/panels/review_popup_container.h"
#include "storyflow/story_offers.h"

using namespace SessionDataKey;
using namespace StoryFlow;

namespace {

constexpr float kBreath = 0.3f;  // seconds for which the background is shown before the first popup

bool HasNews() { return !ChallengeClearDao::DtoList().empty() || HasPanels(); }

// Adds the offers that follow the next story: web pages and free stories. Readers who pay see free stories
// only after AllChoicePanel, because the other panels may already recommend stories to them.
void FollowTheNextStory() {
    AddOffer(StoryOffer::RecommendedPages);
    if (SessionData::Get<bool>(EXCHANGE_ALL_CHOICE_FLAG) || !User().isPaying)
        AddOffer(StoryOffer::FreeStories);
}

Task<> OfferNextStory(bool withStars) {
    const bool hasAllChoices = SessionData::Get<bool>(EXCHANGE_ALL_CHOICE_FLAG);
    FollowTheNextStory();
    if (hasAllChoices)
        co_await AllChoicePanel::Show();
    else if (withStars)
        co_await NextStoryPopup::ShowPopup();
    else if (User().isPaying)
        co_await NextGstoryReccomendPopupContainer::Show();
    else
        co_await NextStoryFreePopupContainer::Show();
}

// Shows the next panel, and ends when the reader has closed it. Returns false if there is none.
Task<bool> ShowPanel() {
    if (TakeOffer(StoryOffer::StoryRating)) {
        if (TakeOffer(StoryOffer::NextStory))
            co_await OfferNextStory(true);
        else
            co_await ReviewPopupContainer::Show();
    } else if (TakeOffer(StoryOffer::NextPart)) {
        ClearPopupSession();
        co_await NextStoryPurchasePopupContainer::Show();
    } else if (TakeOffer(StoryOffer::NextStory)) {
        co_await OfferNextStory(false);
    } else if (TakeOffer(StoryOffer::Purchase)) {
        co_await GstoryPopupContainer::ShowFromFreeEndStory();
    } else if (TakeOffer(StoryOffer::Recommendations)) {
        AddOffer(StoryOffer::RecommendedPages);
        co_await RecommendPopupContainer::Show();
    } else {
        co_return false;
    }
    co_return true;
}

std::vector<std::string> Addresses(const Json::Tree& data) {
    std::vector<std::string> addresses;
    if (!data) return addresses;
    Json::Reader reply(*data, "get_story_recommend");
    std::vector<Json::Object> pages;
    reply.Nullable("story_recommend_popup_list", Json::Rule::IfFits).Into(pages);
    for (const Json::Object& page : pages) {
        const Json::Value* url = page.if_contains("url");
        if (url && url->is_string() && !url->get_string().empty()) addresses.push_back(Json::TextOf(*url));
    }
    return addresses;
}

}  // namespace

void ClearPopupSceneController::OnCreate() { CommonSceneManager::AwakeScene(); }

void ClearPopupSceneController::OnStart() {
    Start(CommonSceneManager::StartScene());
    Start(Check());
}

Task<> ClearPopupSceneController::Check() {
    if (HasNews()) co_await Seconds{kBreath};
    co_await ChallengeClearManager::ShowPopup();
    const auto story = MasterDao::MGstoryDao()->GetDto(SessionData::Get<int>(GSTORY_ID));
    const bool isWebStory = story && story->storyType == MGstoryDao::TYPE_WEB;
    if (isWebStory) co_await WebStoryPopupContainer::ShowPopup();
    bool goesOn = !isWebStory && !TicketNotices::HasExpiredTicket();
    if (!goesOn) co_await Return();
    // Offers to use a new ticket, but only if another chapter follows. Otherwise, the reader finds the ticket
    // among their coupons.
    if (goesOn && StoryFlow::LastStoryEnd().nextScenarioId != 0) co_await Coupons::ShowTicketAfterStory();
    while (goesOn) goesOn = co_await ShowPopup();
}

// Tells the reader of expired tickets, and returns to the last screen.
Task<> ClearPopupSceneController::Return() {
    const bool wantsTicket = co_await TicketNotices::ShowExpired();
    if (wantsTicket) SessionData::Set(FINISH_UNLIMITED_TICKET, 1);  // the next screen then opens the shop
    co_await ReturnToLastScene();
}

Task<bool> ClearPopupSceneController::ShowPopup() {
    if (TakeOffer(StoryOffer::StoreRating)) co_await StoreReviewManager::RequestReview();
    co_await RenewPrices();  // a sale may have ended while the story was read
    if (const int story = SessionData::Get<int>(GSTORY_ID); User().isGstoryTimeSale(story)) {
        ClearPopupSession();
        StoryDetail::ShowTimeSaleInLandscape(story, [this] { Start(Return()); });
        co_return false;
    }
    if (TakeOffer(StoryOffer::NextChapter)) {
        ClearPopupSession();
        const FunctionDao& functions = FunctionDao::Singleton();
        if (functions.isEnableBeginnerImprovement() && functions.isEnableBeginnerImprovementEpsode1Clear()) {
            co_await NextChapterPlayPopupContainer::ShowPopup();
            co_return true;
        }
        const bool isStarted = co_await StoryFlow::BeginNextChapter(SessionData::Get<int>(GSTORY_ID),
                                                                    EventLogConfig::ROUTE_STORY_END_POPUP);
        co_return !isStarted;
    }
    if (HasOffer(StoryOffer::Wait)) {
        ClearPopupSession();
        StoryDetail::ShowWaitForNextChapter();
        co_return false;
    }
    const bool wasShown = co_await ShowPanel();
    if (wasShown) co_return true;
    // If a ticket has expired, Return() tells the reader. Nothing is recommended then.
    if (!TicketNotices::HasExpiredTicket()) {
        const bool wasRecommended = co_await Recommend();
        if (wasRecommended) co_return true;
        ClearPopupSession();
    }
    co_await Return();
    co_return false;
}

Task<bool> ClearPopupSceneController::Recommend() {
    if (TakeOffer(StoryOffer::FreeStories)) {
        AddOffer(StoryOffer::RecommendedPages);
        co_await FreeGstoryRecommendPopupContainer::Show();
    } else if (TakeOffer(StoryOffer::RecommendedPages)) {
        co_await ShowStoryRecommendWebviewPopupPanel();
    } else {
        co_return false;
    }
    co_return true;
}

// Opens the recommended pages on top of one another. The first one is closed last.
Task<> ClearPopupSceneController::ShowStoryRecommendWebviewPopupPanel() {
    const int player = User().playerType;
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_STORY_RECOMMEND, {{"player_type", player}});
    const std::vector<std::string> pages = Addresses(data);
    if (pages.empty()) co_return;
    Task<> reading = WebPages::OpenAndWait(pages.front());
    for (const std::string& page : std::span(pages).subspan(1)) WebPages::Open(page);
    co_await std::move(reading);
}

static const auto type = ComponentType<ClearPopupSceneController>("ClearPopupSceneController");
