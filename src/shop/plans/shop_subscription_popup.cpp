#include "shop/plans/shop_subscription_popup.h"

#include "core/storage/session_data.h"
#include "platform/scene/types.h"
#include "platform/ui/tween.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/purchases/store_prices.h"
#include "shop/data/shop_dao.h"
#include "shop/popup/shop_list.h"
#include "shop/popup/shop_popup.h"
#include "shop/shop.h"
#include "shop/till/age_verify.h"

namespace {

constexpr float kFade = 0.3f;  // seconds

}  // namespace

void Shop::OpenPlanOffer() { CommonPopupManager::ShowPopup("Prefabs/Popup/Shop/ShopSubscriptionPopup"); }

void ShopSubscriptionPopup::OnCreate() {
    SessionData::Set(SessionDataKey::OPEN_SUBSCRIPTION_POPUP_FLAG, 1);
    Start(ShowTask());
}

void ShopSubscriptionPopup::OnDestroy() { SessionData::Set(SessionDataKey::OPEN_SUBSCRIPTION_POPUP_FLAG, 0); }

Task<> ShopSubscriptionPopup::ShowTask() {
    co_await ShopDao::Using();
    std::vector<std::string> ids;
    for (const PlanDto& plan : ShopDao::Data().subscribeItemList) ids.push_back(plan.productId);
    co_await StorePrices::Load(std::move(ids));
    const bool mayBuy = co_await Host().Child("AgeVerify")->Get<AgeVerify>()->Settle();
    if (!mayBuy) {
        co_await Until([this] { return *PopupPanel::popupCount == place_; });
        OnCloseButton();
        co_return;
    }
    Object& menu = *Host().Child("ShopMenu");
    menu.SetShown(true);
    TweenAlpha::Begin(menu, 0, 1, {.duration = kFade});
    Host().Child("CloseButton")->SetShown(true);
    menu.First<ShopList>()->Show();
}

// The page that led here has nothing more to offer. A shop below it goes on; any other popup gives way to
// one.
Task<> ShopSubscriptionPopup::Refresh() {
    const int page = std::max(1, place_ - 1);
    while (*PopupPanel::popupCount >= page) CommonPopupManager::ClosePopup();
    if (auto* shop = Object::FindFirst<ShopPopup>(); shop && shop->IsOnTop()) {
        shop->ShowPlans();
        co_return;
    }
    if (*PopupPanel::popupCount > 0) CommonPopupManager::ClosePopup();
    Shop::Open(Shop::TAB::SUBSCRIBE);
}

void ShopSubscriptionPopup::OnCloseButton() {
    CommonPopupManager::ClosePopup();
    StopAllTasks();
}

static const auto type = ComponentType<ShopSubscriptionPopup>("ShopSubscriptionPopup")
                             .Method("OnCloseButton", &ShopSubscriptionPopup::OnCloseButton);
