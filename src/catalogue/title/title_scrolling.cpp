#include "catalogue/title/title_scrolling.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/tween.h"
#include "shell/widgets/banner_room.h"

namespace {

constexpr float kGap = 12, kFoot = 68;  // units; space around the tabs, and below the list for topLinkButton
// Seconds until topLinkButton begins to disappear after scrolling, and that it takes to fade.
constexpr float kQuietTime = 4, kFade = 0.3f;
// Units. If the list is farther from its top, it first jumps to this distance.
constexpr float kLongestGlide = 900;

}  // namespace

void TitleScrolling::OnCreate() {
    banners->Host().First<BannerRoom>()->heightChanged.Add(this, [this] { ReserveSpace(true); });
    list->dragStarted.Add(this, [this] {
        showTopLinkTask_.Stop();
        showTopLinkTask_ = Start(ShowTopLink());
    });
}

void TitleScrolling::ReserveSpace(bool hasBanners) {
    banners->Host().SetShown(hasBanners);
    bannerHeight_ = hasBanners ? banners->Size().y : 0;
    head->Get<Table>()->Reposition();
    list->SetMargins({2 * kGap - ContentBounds(*head, *head)->y, kFoot});
}

// The list's position. While the list is pulled beyond an end, this is the position of that end.
float TitleScrolling::ListPosition() const { return std::clamp(list->Offset(), 0.0f, list->MaxOffset()); }

void TitleScrolling::OnUpdate() {
    const float place = ListPosition(), way = place - std::exchange(lastPosition_, place);
    if (way == 0) return;
    bannerOffset_ = std::clamp(bannerOffset_ + way, 0.0f, bannerHeight_);
    head->SetPosition(0, bannerOffset_);
}

Task<> TitleScrolling::ShowTopLink() {
    topLinkButton->SetShown(true);
    TweenAlpha::Begin(*topLinkButton, 1, {.duration = kFade});
    while (list->IsMoving()) co_await NextFrame{};
    co_await Seconds{kQuietTime};
    TweenAlpha::Begin(*topLinkButton, 0, {.duration = kFade});
    co_await Seconds{kFade};
    topLinkButton->SetShown(false);
}

void TitleScrolling::OnTopLinkButton() {
    list->MoveTo(std::min(ListPosition(), kLongestGlide));
    list->GlideTo(0);
}

static const auto type = ComponentType<TitleScrolling>("TitleScrolling")
                             .Field("list", &TitleScrolling::list)
                             .Field("banners", &TitleScrolling::banners)
                             .Field("head", &TitleScrolling::head)
                             .Field("topLink", &TitleScrolling::topLinkButton)
                             .Method("OnTopLinkButton", &TitleScrolling::OnTopLinkButton);
