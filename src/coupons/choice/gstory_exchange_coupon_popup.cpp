// Asks whether the reader wants to use a coupon for a story, and opens the purchase with it. Other features
// open it with Coupons::OfferForStory.

#include "coupons/data/get_coupon_list_dao.h"
#include "coupons/texts.h"
#include "coupons/ticket/beginner_ticket_use_popup.h"
#include "interfaces/coupons.h"
#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shared/story/row_buttons.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

// Layout units by which two texts move up if there are notes about both a sale and a delivery.
constexpr float kRaisedBy = 35;

// The price without the sale, because coupons reduce that price; 0 if there is no sale.
int PriceBeforeSale(const MGstoryDto& story) {
    const auto button = RowButtonsFor(story, User()).exchangeButton;
    return button ? button->priceBefore : 0;
}

std::function<void()> ClosingOf(const Component& popup) {
    return [popup = Ref<Object>(&popup.Host())] {
        if (popup) CommonPopupManager::Close(*popup);
    };
}

class GstoryExchangeCouponPopup : public Component {
public:
    void SetLayout(const GetCouponListDao& offer, int gstoryId, StoryDetail::ExchangeItem item,
                   std::function<void()> buyWithout) {
        item_ = std::move(item);
        item_.id = offer.mExchangeGetItemId;
        storyId_ = gstoryId;
        buyWithout_ = std::move(buyWithout);
        const auto story = MasterDao::MGstoryDao()->GetAnyDto(gstoryId);
        if (!story) return;
        // Tickets don't reduce a price.
        const bool isTicket = std::ranges::all_of(offer.getCouponList, &GetCouponListDto::IsBeginnerTicket);
        const int before = isTicket ? 0 : PriceBeforeSale(*story);
        if (before > 0)
            SetText(Host(), "AttentionLabel", fmt::format(Message::CouponAttentionMessage, before));
        if (item_.deliveryItemId > 0)
            SetText(Host(), "BottomNoticeLabel", Message::ExchangeGstoryBottomLabel);
        if (before > 0 && item_.deliveryItemId > 0) {
            for (const char* name : {"MessageLabel", "AttentionLabel"}) {
                Object& label = *Host().Child(name);
                label.SetPosition(label.Position().x, label.Position().y + kRaisedBy);
            }
        }
    }

    void OnTapExchangeButton() { StartOnce(ShowCoupons()); }

    void OnTapCloseButton() {
        buyWithout_();
        CommonPopupManager::Close(Host());
    }

private:
    Task<> ShowCoupons() {
        const auto coupons = co_await StoryDetail::LoadCoupons(storyId_);
        if (!coupons) co_return;
        const auto use = [this, coupons = *coupons](const Component& list, int id) {
            Use(*std::ranges::find(coupons, id, &CouponInfoDto::mGetItemId), ClosingOf(list));
        };
        Coupons::Choose({coupons->begin(), coupons->end()}, {.onCouponChosen = use}, ClosingOf(*this));
    }

    // Opens the popup in which the reader uses the coupon. When that closes, `close` closes the list of
    // coupons and this popup, whether the reader has used the coupon or not.
    void Use(const CouponInfoDto& coupon, const Coupons::Closed& close) {
        if (coupon.IsBeginnerTicket())
            return BeginnerTicketUsePopup::Show({coupon.mGetItemId, coupon.limitHours, coupon.limitMinutes},
                                                close);
        item_.couponId = std::to_string(coupon.mGetItemId);
        StoryDetail::ShowExchange(item_, close);
    }

    int storyId_ = 0;
    StoryDetail::ExchangeItem item_;
    std::function<void()> buyWithout_;
};

const auto type = ComponentType<GstoryExchangeCouponPopup>("GstoryExchangeCouponPopup")
                      .Method("OnTapExchangeButton", &GstoryExchangeCouponPopup::OnTapExchangeButton)
                      .Method("OnTapCloseButton", &GstoryExchangeCouponPopup::OnTapCloseButton);

}  // namespace

Task<bool> Coupons::OfferForStory(int gstoryId, StoryDetail::ExchangeItem item) {
    const GetCouponListDao offer = co_await GetCouponListDao::Using(gstoryId);
    if (offer.getCouponList.empty() || offer.mExchangeGetItemId == 0) co_return false;
    const Choice<bool> isTaken(true);
    CommonPopupManager::ShowPopup<GstoryExchangeCouponPopup>("Prefabs/Popup/GstoryExchangeCouponPopup",
                                                             isTaken.AsCallback())
        ->SetLayout(offer, gstoryId, std::move(item), [isTaken] { isTaken.Set(false); });
    co_return co_await isTaken.Wait();
}
