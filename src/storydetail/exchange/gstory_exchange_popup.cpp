// Asks how the reader wants to get a whole story: with a coupon, for points or with a member's ticket.
// StoryDetail::ShowStoryExchange opens it.

#include "interfaces/coupons.h"
#include "interfaces/shop.h"
#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/master/stories.h"
#include "state/user/membership.h"
#include "storydetail/exchange/gstory_exchange_ticket_popup.h"
#include "storydetail/exchange/item_ids.h"
#include "storydetail/offers.h"
#include "storydetail/texts.h"

namespace {

// Offers up to three ways to pay, in a fixed order. SetData starts Sell, which lets the coupon
// offer go first. If that doesn't settle the sale, readers who can use a ticket get the sheet with
// both buttons, and others go straight to the points popup. When the ticket or points popup
// closes, this one closes with it.
class GstoryExchangePopup : public Component {
public:
    void SetData(int gstoryId, StoryDetail::ExchangeItem item) {
        gstoryId_ = gstoryId;
        gstoryDto_ = MasterDao::MGstoryDao()->GetAnyDto(gstoryId);
        item_ = std::move(item);
        // The story's own record decides what is sent by post. The caller's value stays only if
        // there is no record.
        if (gstoryDto_) item_.deliveryItemId = gstoryDto_->deliveryItemId;
        Start(Sell());
    }

    void OnPointButton() { StartOnce(ShowExchangePopup()); }

    void OnTicketButton() {
        // The sheet can be open without a current month of the plan, so the tap leads to the
        // shop's plans instead.
        if (Membership::NormalPlanMonths() < 1) return Shop::Open(Shop::TAB::SUBSCRIBE);
        // The reference is tested when the other popup closes, because this popup may be gone by
        // then.
        const auto close = [popup = Ref<Object>(&Host())] {
            if (popup) CommonPopupManager::Close(*popup);
        };
        const Object* popup = CommonPopupManager::ShowPopup("Prefabs/Popup/GstoryExchangeTicketPopup", close);
        popup->Get<GstoryExchangeTicketPopup>()->SetData(gstoryId_, item_);
    }

private:
    Task<> Sell() {
        const bool isSettled = co_await Coupons::OfferForStory(gstoryId_, item_);
        if (isSettled)
            CommonPopupManager::Close(Host());
        else if (TakesTickets())
            Fill();
        else
            OnPointButton();  // opens another popup; this one stays empty behind it
    }

    // A true result also guarantees that gstoryDto_ is set. Fill relies on this and reads the name
    // without a check.
    bool TakesTickets() const {
        return gstoryDto_ && gstoryDto_->noSubscriptionExchangeFlag == 0 &&
               User().normalSubscribeContinueCount >= 1 && User().memberStoryTicket >= 1;
    }

    void Fill() {
        const Object& sheet = *Host().Child("Sheet");
        SetText(sheet, "StoryTitleLabel", fmt::format(Message::ExchangeGstoryName, gstoryDto_->name));
        const bool isNewPlan = FunctionDao::Singleton().isEnableNewSubscription();
        SetText(sheet, "TicketButton/Label",
                isNewPlan ? Message::ExchangeGstoryUseTicketNew : Message::ExchangeGstoryUseTicket);
        // Under the new plan the button needs at least one month. Otherwise it stays enabled, and
        // with 0 months OnTicketButton opens the shop.
        sheet.Child("TicketButton")
            ->Get<Button>()
            ->SetEnabled(!isNewPlan || Membership::NormalPlanMonths() > 0);
        SetText(sheet, "BottomNoticeLabel",
                item_.deliveryItemId > 0 ? Message::ExchangeGstoryBottomLabel : "");
        // Shown last, once its texts are set. ShowExchangePopup also uses this state to tell
        // whether the reader has something to return to.
        SetShown(Host(), "Sheet", true);
        Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW, EventLogDao::CurrentScreenName(),
                                         "GstoryExchangePopup", "", fmt::format("|story={}|", gstoryId_)));
    }

    Task<> ShowExchangePopup() {
        item_.id = co_await ExchangeItemIds::OfStory(gstoryId_);
        const auto close = [popup = Ref<Object>(&Host())] {
            if (popup) CommonPopupManager::Close(*popup);
        };
        // An id of 0 means that loading failed. A visible sheet stays, so the reader can choose
        // again, but an empty popup has to close itself.
        if (item_.id != 0)
            StoryDetail::ShowExchange(item_, close);
        else if (!Host().Child("Sheet")->IsShown())
            close();
    }

    int gstoryId_ = 0;
    Json::Shared<MGstoryDto> gstoryDto_;
    StoryDetail::ExchangeItem item_;
};

const auto type = ComponentType<GstoryExchangePopup>("GstoryExchangePopup")
                      .Method("OnPointButton", &GstoryExchangePopup::OnPointButton)
                      .Method("OnTicketButton", &GstoryExchangePopup::OnTicketButton);

}  // namespace

void StoryDetail::ShowStoryExchange(int gstoryId, ExchangeItem item, Closed closed) {
    CommonPopupManager::ShowPopup<GstoryExchangePopup>("Prefabs/Popup/GstoryExchangePopup", std::move(closed))
        ->SetData(gstoryId, std::move(item));
}
