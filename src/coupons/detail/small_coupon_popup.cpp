// Small popup that describes one of the reader's coupons.

#include "coupons/owned/coupon_row.h"
#include "coupons/owned/owned_coupons.h"
#include "interfaces/coupons.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"

namespace {

// Loads the owned coupons when shown and fills its card from the one with the given ID; the card
// appears only once it is filled.
class SmallCouponPopup : public Component {
public:
    void Show(int mGetItemId, std::function<void()> notHeld) { Start(Load(mGetItemId, std::move(notHeld))); }

private:
    Task<> Load(int mGetItemId, std::function<void()> notHeld) {
        const auto coupons = co_await OwnedCoupons::Load();
        const auto coupon = coupons ? std::ranges::find(*coupons, mGetItemId, &CouponListDto::mGetItemId)
                                    : std::vector<CouponListDto>::const_iterator();
        // `coupons` is tested first: if it is null, `coupon` is only a placeholder that mustn't be
        // compared with anything.
        if (!coupons || coupon == coupons->end()) {
            CommonPopupManager::Close(Host());
            // Called only if the list did load and lacks the coupon, and after this popup was told
            // to close, since the callback may close another popup, as the birthday one does.
            if (coupons && notHeld) notHeld();
            co_return;
        }
        Object& card = *Host().Child("Card");
        CouponRow::Fill(card, *coupon, coupon->expiredFlag);
        SetText(card, "Caption", coupon->caption);
        card.SetShown(true);
    }
};

const auto type = ComponentType<SmallCouponPopup>("SmallCouponPopup");

}  // namespace

void Coupons::ShowSmallDetail(int itemId, std::function<void()> notHeld) {
    CommonPopupManager::ShowPopup<SmallCouponPopup>("Prefabs/Popup/Coupon/SmallCouponPopup")
        ->Show(itemId, std::move(notHeld));
}
