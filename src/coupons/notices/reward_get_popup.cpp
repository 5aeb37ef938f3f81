// Popup that announces new coupons and tickets: all together when the reader opens the home screen, and each
// birthday coupon separately. Other features open it with Coupons::ShowRewards and
// Coupons::ShowBirthdayCoupon.

#include "coupons/texts.h"
#include "interfaces/coupons.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

constexpr char kTicketPicture[] = "unlimited_beginner_ticket";
const Color kOddRow = Color::Parse("f0f0f0").value();

class RewardGetPopup : public Component {
public:
    // Removes the rewards from the reader's data at once, because new ones may arrive while the popup is
    // open.
    void showPopup(const GetRewardInfoDto& first) {
        const auto type = static_cast<CouponDetailDao::COUPON_TYPE>(first.couponType);
        const auto rewards = std::exchange(EditUser().getRewardInfoList, {});
        const int count = std::exchange(EditUser().rewardDataCount, 0);
        Object& sheet = *Host().Child("AllCouponDetailContainer");
        if (CouponDetailDao::IsBeginnerTicket(type))
            sheet.Child("HeaderIcon")->Get<Texture>()->SetPictureName(kTicketPicture);
        SetText(sheet, "CounponCountLabel", fmt::format(Message::CouponAllGetDetailText, count));
        Object& grid = *sheet.Child("ScrollPanel/Grid");
        for (const GetRewardInfoDto& reward : rewards) {
            Object& row = *sheet.Child("ScrollPanel/CouponBase")->Get<Template>()->Make(&grid);
            SetText(row, "Label", fmt::format(Message::GetCouponDetail, reward.couponName, reward.count));
            if (grid.ChildCount() % 2 == 1) row.Get<Widget>()->SetColor(kOddRow);
        }
        grid.Get<Table>()->Reposition();
        sheet.SetShown(true);
    }

    void showBirthdayPopup(const BirthdayCouponListDto& coupon) {
        birthdayCoupon_ = coupon.mGetItemId;
        Object& sheet = *Host().Child("BirthdayCouponContainer");
        SetText(
            sheet, "BirthdayCounponLabel",
            fmt::format(Message::CouponGetDetailText, coupon.conditionType, coupon.couponName, coupon.count));
        sheet.SetShown(true);
    }

    void OnCheckButtonBirthdayCoupon() {
        Coupons::ShowSmallDetail(birthdayCoupon_, [popup = Ref<RewardGetPopup>(this)] {
            if (popup) CommonPopupManager::Close(popup->Host());
        });
    }

private:
    int birthdayCoupon_ = 0;
};

const auto type = ComponentType<RewardGetPopup>("RewardGetPopup")
                      .Method("OnCheckButtonBirthdayCoupon", &RewardGetPopup::OnCheckButtonBirthdayCoupon);

// The popup has its own frame, so it is opened without the standard one.
RewardGetPopup& Open(Coupons::Closed closed) {
    return *CommonPopupManager::ShowPopup<RewardGetPopup>(CairnConfig::POPUP_REWARD_GET, std::move(closed));
}

}  // namespace

void Coupons::ShowRewards() { Open({}).showPopup(User().getRewardInfoList.front()); }

void Coupons::ShowBirthdayCoupon(const BirthdayCouponListDto& coupon, Closed closed) {
    Open(std::move(closed)).showBirthdayPopup(coupon);
}
