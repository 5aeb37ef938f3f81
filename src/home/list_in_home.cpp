/*
 * Makes the home's scroll bar and its link to the top follow a list that has its own scroll view.
 */
#include "home/list_in_home.h"

#include "platform/ui/button.h"

namespace {
constexpr float kMoved = 1;  // units
}

void ListInHome::OnCreate() {
    home_ = Object::FindFirst<HomeScrolling>();
    home_->topLinkButton->First<Button>()->tap.Add(this, [this] {
        if (IsActive()) Get<ScrollView>()->GlideTo(0);
    });
}

void ListInHome::OnUpdate() {
    const float offset = Get<ScrollView>()->Offset();
    // Compares with the last handled offset, so slow steps add up: from 0, 0.6 is ignored, then
    // 1.2 is handled.
    if (std::abs(offset - offset_) < kMoved) return;
    offset_ = offset;
    home_->isScrollDown = home_->isOwnListAway = offset > kMoved;
    home_->ShowScrollBar();
}

// The link to its start goes with it.
void ListInHome::OnDisable() {
    // Resets the offset even when it returns here.
    if (std::exchange(offset_, 0.0f) <= kMoved || !home_) return;
    home_->isOwnListAway = false;
    home_->ShowButtonGroupAndHideTopLink();
}
