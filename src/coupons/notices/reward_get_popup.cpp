#include "coupons/notices/reward_get_popup.h"

#include "coupons/coupons.h"
#include "coupons/texts.h"
#include "platform/scene/layout.h"
#include "platform/scene/types.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {
constexpr char kTicketPicture[] = "unlimited_beginner_ticket";
const Color kOddRow = Color::Parse("f0f0f0").value();
}  // namespace

// They count as announced from here on: others may come while this lies open.
void RewardGetPopup::showPopup(const GetRewardInfoDto& first) {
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

void RewardGetPopup::showBirthdayPopup(const BirthdayCouponListDto& coupon) {
    birthdayCoupon_ = coupon.mGetItemId;
    Object& sheet = *Host().Child("BirthdayCouponContainer");
    SetText(sheet, "BirthdayCounponLabel",
            fmt::format(Message::CouponGetDetailText, coupon.conditionType, coupon.couponName, coupon.count));
    sheet.SetShown(true);
}

void RewardGetPopup::OnCheckButtonBirthdayCoupon() {
    Coupons::ShowSmallDetail(birthdayCoupon_, [popup = Ref<RewardGetPopup>(this)] {
        if (popup) popup->OnCloseButton();
    });
}

void RewardGetPopup::OnCloseButton() { CommonPopupManager::Close(Host()); }

static const auto type =
    ComponentType<RewardGetPopup>("RewardGetPopup")
        .Method("OnCheckButtonBirthdayCoupon", &RewardGetPopup::OnCheckButtonBirthdayCoupon)
        .Method("OnCloseButton", &RewardGetPopup::OnCloseButton);
