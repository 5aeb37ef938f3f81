// Popup that sells only the plans with a bonus. The server's web pages open it.

#include "interfaces/shop.h"
#include "platform/scene/component_types.h"
#include "platform/ui/tween.h"
#include "shell/popups/common_popup_manager.h"
#include "shop/checkout/age_verify.h"
#include "shop/data/shop_dao.h"
#include "shop/packs/prices.h"
#include "shop/popup/fit_screen.h"
#include "shop/popup/shop_popup.h"
#include "shop/popup/shop_screen.h"

namespace {

constexpr float kFade = 0.3f;  // seconds

class ShopSubscriptionPopup : public ShopScreen {
public:
    void Buy(const ShopItemDto&, Goods) override {}  // these plans have their own popups for buying

    // Runs after the reader has joined a plan. Closes this popup and the web page that opened it, then shows
    // the plans in the shop. If the shop isn't open below them, closes the popup that is there, and opens the
    // shop.
    Task<> Refresh() override {
        while (CommonPopupManager::IsOpen(Host())) CommonPopupManager::ClosePopup();
        CommonPopupManager::ClosePopup();
        auto* shop = Object::FindFirst<ShopPopup>();
        if (shop && CommonPopupManager::IsInFront(shop->Host())) {
            shop->ShowPlans();
            co_return;
        }
        CommonPopupManager::ClosePopup();
        Shop::Open(Shop::TAB::SUBSCRIBE);
    }

    void OnCloseButton() {
        CommonPopupManager::ClosePopup();
        StopAllTasks();
    }

protected:
    void OnCreate() override {
        FitScreen(Menu());
        Start(ShowTask());
    }

private:
    Task<> ShowTask() {
        co_await ShopDao::Using();
        std::vector<std::string> ids;
        for (const PlanDto& plan : ShopDao::Data().subscribeItemList) ids.push_back(plan.productId);
        co_await Prices::Load(std::move(ids));
        const bool mayBuy = co_await Host().Child("AgeVerify")->Get<AgeVerify>()->Check();
        if (!mayBuy) {
            co_await Until([this] { return CommonPopupManager::IsInFront(Host()); });
            OnCloseButton();
            co_return;
        }
        Menu().SetShown(true);
        TweenAlpha::Begin(Menu(), 0, 1, {.duration = kFade});
    }

    Object& Menu() const { return *Host().Child("ShopMenu"); }
};

const auto type = ComponentType<ShopSubscriptionPopup>("ShopSubscriptionPopup")
                      .Method("OnCloseButton", &ShopSubscriptionPopup::OnCloseButton);

}  // namespace
