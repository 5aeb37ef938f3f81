// Popup that lists coupons for the reader to choose from. Other features open it with Coupons::Choose.

#include "coupons/owned/coupon_row.h"
#include "coupons/texts.h"
#include "interfaces/coupons.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/grow_sheet.h"
#include "shell/scenes/set_resolution.h"
#include "shell/widgets/fill.h"

namespace {

// Layout units.
constexpr float kHalfButton = 98;   // half a button's width and half the gap between two buttons
constexpr float kListMargins = 20;  // above and below the coupons

// Reduces the popup's height if there are only a few coupons.
void FitToList(Object& sheet) {
    // Example: with a clip height of 400 and coupons 250 high, 400 - 20 - 250 leaves 130 to spare,
    // so the clip shrinks to 270. If the coupons need more than the clip, it keeps its height and
    // the list scrolls. Without coupons, nothing changes.
    Object& list = *sheet.Child("ScrollPanel");
    Object& grid = *list.Child("Grid");
    auto& panel = *list.Get<Panel>();
    const auto coupons = ContentBounds(grid, grid);
    const float spare = coupons ? panel.ClipSize().y - kListMargins - coupons->height : 0;
    if (spare <= 0) return;
    panel.SetClip({panel.ClipSize().x, panel.ClipSize().y - spare});
    // The clip loses half of the spare height at its top, so the grid moves down by that half to
    // stay at the upper edge.
    grid.SetPosition(grid.Position().x, grid.Position().y - spare / 2);
    list.Get<ScrollView>()->ResetPosition();
    GrowSheet(sheet, list.Position().y, -spare, &list);
}

// Shows one row for each coupon and remembers which one is selected. It doesn't act on the choice
// itself: the buttons call the callbacks in `answers_`, which receive this popup and have to close
// it.
class CouponChoicePopup : public Component {
public:
    void SetLayout(const std::vector<CouponCheckDto>& coupons, Coupons::ChoiceCallbacks answers);

    void OnTapSelectButton();
    void OnTapCancelButton();
    void OnTapReturnButton() { CommonPopupManager::Close(Host()); }

private:
    void OnTapSelectCoupon(const Object& row, int mGetItemId);

    Coupons::ChoiceCallbacks answers_;
    int selectCouponId_ = 0;  // 0: none
};

void CouponChoicePopup::SetLayout(const std::vector<CouponCheckDto>& coupons,
                                  Coupons::ChoiceCallbacks answers) {
    answers_ = std::move(answers);
    SetShown(Host(), "ReturnButton", answers_.canGoBack);
    // In landscape format, the other two buttons move to the centre if the third one is missing.
    if (!answers_.canGoBack && !SetResolution::IsScreenPortrait()) {
        for (const char* name : {"SelectButton", "CancelButton"}) {
            Object& button = *Host().Child(name);
            button.SetPosition(button.Position().x + kHalfButton, button.Position().y);
        }
    }
    Object& grid = *Host().Child("ScrollPanel/Grid");
    for (const CouponCheckDto& coupon : coupons) {
        Object& row = *Host().Child("ScrollPanel/ItemBase")->Get<Template>()->Make(&grid);
        CouponRow::Fill(row, coupon);
        // Copies the id, because the handlers run later, when the list of coupons that was passed
        // in no longer exists.
        const int id = coupon.mGetItemId;
        // A tap on the picture only shows the coupon's details; a tap elsewhere on the row selects
        // it.
        row.Child("Texture")->Get<Button>()->tap.Add([id] { Coupons::ShowSmallDetail(id); });
        row.Get<Button>()->tap.Add([this, &row, id] { OnTapSelectCoupon(row, id); });
    }
    // Arranges the rows first, because FitToList measures the space that they take up.
    grid.Get<Table>()->Reposition();
    FitToList(Host());
}

void CouponChoicePopup::OnTapSelectCoupon(const Object& row, int mGetItemId) {
    selectCouponId_ = mGetItemId;
    // Goes through all rows, so that the frame of the row selected before disappears.
    for (const Object* each : Host().Child("ScrollPanel/Grid")->Children()) {
        SetShown(*each, "Frame", each == &row);
    }
}

void CouponChoicePopup::OnTapSelectButton() {
    // The popup stays open here, so that the callback can still ask a question and let the reader
    // select another coupon.
    if (selectCouponId_ != 0) return answers_.onCouponChosen(*this, selectCouponId_);
    CommonPopupManager::ShowSmallPopupMessage(Message::CouponNotSelect);
}

// A caller that sets no `onNoCoupon` gets a button that just closes the popup, like the return
// button.
void CouponChoicePopup::OnTapCancelButton() {
    if (answers_.onNoCoupon)
        answers_.onNoCoupon(*this);
    else
        OnTapReturnButton();
}

const auto type = ComponentType<CouponChoicePopup>("CouponChoicePopup")
                      .Method("OnTapSelectButton", &CouponChoicePopup::OnTapSelectButton)
                      .Method("OnTapCancelButton", &CouponChoicePopup::OnTapCancelButton)
                      .Method("OnTapReturnButton", &CouponChoicePopup::OnTapReturnButton);

}  // namespace

// Returns as soon as the popup is set up; the result arrives later through the callbacks. `closed`
// goes to the popup manager and not to the popup, so it is separate from the reader's answer. Both
// prefabs need the child objects that SetLayout and FitToList look up by name.
void Coupons::Choose(std::vector<CouponCheckDto> coupons, ChoiceCallbacks answers, Closed closed) {
    const char* path = SetResolution::IsScreenPortrait() ? "Prefabs/Popup/CouponStoryListPopup"
                                                         : "Prefabs/Popup/CouponSwListPopup";
    auto* popup = CommonPopupManager::ShowPopup<CouponChoicePopup>(path, std::move(closed));
    popup->SetLayout(coupons, std::move(answers));
}
