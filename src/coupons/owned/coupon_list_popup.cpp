/*
 * Lists the reader's coupons, ten at first and up to ten more at each pull at the end. Load
 * fetches them, and Show sorts them and starts the rows over, which a change of the sort order
 * also does without a new call. A tap opens the details, and closing those loads the list again.
 * The date stored by MarkAsSeen decides which rows are marked as new.
 */
#include "coupons/owned/coupon_list_popup.h"

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "coupons/owned/coupon_row.h"
#include "coupons/owned/owned_coupons.h"
#include "coupons/texts.h"
#include "interfaces/coupons.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/calls/call_overlay.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/main_scroll_observer.h"

using namespace Tacet::TcPermanentData;
using PrefsDataKey::COUPON_LATEST_GET_DATE;

namespace {

constexpr std::size_t kPage = 10;
constexpr int kPullFrames = 20;     // frames that the list must be at its end before it shows more
constexpr float kMorePause = 0.5f;  // seconds for which the loading overlay is shown

// Usable coupons first, then by date; the server's dates can be compared as texts. With equal dates, the ID
// decides, so the order is always the same.
bool StandsBefore(CouponListPopup::SORT sort, const CouponListDto& a, const CouponListDto& b) {
    // If only `b` has expired this is true, so the usable `a` comes first, whatever the dates.
    if (a.expiredFlag != b.expiredFlag) return b.expiredFlag;
    // The nearest end comes first here, but the latest date of receipt below: of two coupons with
    // the same end date, the one received later leads.
    if (sort == CouponListPopup::SORT::END_DATE && a.endDate != b.endDate) return a.endDate < b.endDate;
    if (a.getDate != b.getDate) return a.getDate > b.getDate;
    return a.mGetItemId < b.mGetItemId;
}

}  // namespace

void Coupons::ShowList(Closed closed) {
    CommonPopupManager::ShowPopup("Prefabs/Popup/CouponListPopup", std::move(closed));
}

void CouponListPopup::OnCreate() {
    auto* pullDown = Host().Child("SortPullDown")->Get<PullDown>();
    pullDown->SetItems({Message::CouponGetDateSelectLabel, Message::CouponNearOfEndSelectLabel});
    pullDown->Select(Message::CouponGetDateSelectLabel);
    auto* observer = Host().Child("ScrollPanel")->GetOrAdd<MainScrollObserver>();
    observer->frames = kPullFrames;
    observer->OnScrollDown.Add(this, [this] {
        // Without this check, a pull at the end of a complete list would show the overlay for
        // nothing.
        if (couponListIdx_ < couponList_.size()) Start(ReadMore());
    });
}

Task<> CouponListPopup::Load() {
    auto coupons = co_await OwnedCoupons::Load();
    if (!coupons) co_return CommonPopupManager::Close(Host());
    couponList_ = std::move(*coupons);
    Show();
}

void CouponListPopup::Show() {
    std::ranges::sort(couponList_, std::bind_front(StandsBefore, selectSort_));
    Host().Child("ScrollPanel/Grid")->DestroyChildren();
    // Must go with the emptied grid: a leftover index of 20 would leave out the first 20 coupons.
    couponListIdx_ = 0;
    SetShown(Host(), "NoCoupon", couponList_.empty());
    SetShown(Host(), "SortPullDown", !couponList_.empty());
    Host().Child("ScrollPanel")->Get<ScrollView>()->ResetPosition();
    ShowMore();
}

void CouponListPopup::ShowMore() {
    // With 23 coupons, successive calls stop at 10, 20 and 23.
    const std::size_t end = std::min(couponListIdx_ + kPage, couponList_.size());
    while (couponListIdx_ < end) AddRow(couponList_[couponListIdx_++]);
    Host().Child("ScrollPanel/Grid")->Get<Table>()->Reposition();
}

void CouponListPopup::AddRow(const CouponListDto& coupon) {
    Object& row =
        *Host().Child("ScrollPanel/CouponBase")->Get<Template>()->Make(Host().Child("ScrollPanel/Grid"));
    CouponRow::Fill(row, coupon, coupon.expiredFlag);
    // Compared as texts, so both dates must be in the same format. Rows made after MarkAsSeen are
    // measured against the newer date, so coupons received before it lose their mark when the list
    // is rebuilt.
    SetShown(row, "New", coupon.getDate > GetData(COUPON_LATEST_GET_DATE));
    SetShown(row, "Mask", coupon.expiredFlag);
    row.Get<Button>()->SetEnabled(!coupon.expiredFlag);
    // Takes a copy of the coupon, because Show reorders couponList_ and Load replaces it while
    // rows still exist.
    row.Get<Button>()->tap.Add([this, coupon] { OnTapCoupon(coupon); });
}

// Reloads the list afterwards, because the reader may have used the coupon.
void CouponListPopup::OnTapCoupon(const CouponListDto& coupon) {
    Coupons::ShowDetail(coupon.mGetItemId, [popup = Ref<CouponListPopup>(this)] {
        if (popup) popup->Start(popup->Load());
    });
    MarkAsSeen();
}

void CouponListPopup::OnChangePullDown() {
    const auto& chosen = Host().Child("SortPullDown")->Get<PullDown>()->SelectedText();
    // Any text but the first item's means the end date, so a third item in OnCreate would need its
    // own case here.
    selectSort_ = chosen == Message::CouponGetDateSelectLabel ? SORT::GET_DATE : SORT::END_DATE;
    Show();
}

Task<> CouponListPopup::ReadMore() {
    CallOverlay overlay;
    overlay.Show();
    co_await Seconds{kMorePause};
    ShowMore();
}

void CouponListPopup::MarkAsSeen() { SetData(COUPON_LATEST_GET_DATE, Dates::Text(Dates::Now())); }

void CouponListPopup::OnCloseButton() {
    MarkAsSeen();
    CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<CouponListPopup>("CouponListPopup")
                             .Method("OnChangePullDown", &CouponListPopup::OnChangePullDown)
                             .Method("OnCloseButton", &CouponListPopup::OnCloseButton);
