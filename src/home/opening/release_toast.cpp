/*
 * Slides and fades a message into view, and out again before it destroys its object. Both ways go
 * through Slide, which sets isMoving_; the close button is ignored while that is set.
 */
#include "home/opening/release_toast.h"

#include "interfaces/catalogue.h"
#include "platform/scene/component_types.h"
#include "platform/ui/tween.h"
#include "shell/widgets/title_picture.h"
#include "state/master/master_dao.h"

namespace {
constexpr float kSlide = 0.4f, kFade = 0.3f;  // seconds
constexpr Vec3 kAway{0, 100, 0}, kHere{0};    // the container's positions when hidden and shown, in units
}  // namespace

void ChapterTimeReleaseNotificationPanel::SetData(int titleId) {
    titleId_ = titleId;
    // An unknown title leaves the logo as it is, but the panel still comes.
    if (const auto title = MasterDao::MTitleDao()->GetDto(titleId)) ShowTitleLogo(*titleLogo, *title);
    // Only the way in clears the flag, so a second tap on close can't start another slide.
    Slide(true, [this] { isMoving_ = false; });
}

void ChapterTimeReleaseNotificationPanel::Slide(bool isComing, std::function<void()> finished) {
    isMoving_ = true;
    const TweenTiming time{.duration = kSlide, .curve = Curve::EaseOut};
    Object& moving = container->Host();
    auto* tween = TweenPosition::Begin(moving, isComing ? kAway : kHere, isComing ? kHere : kAway, time);
    // Tied to the slide of 0.4 seconds, which outlasts the fade of 0.3.
    tween->finished.Set(std::move(finished));
    TweenAlpha::Begin(moving, isComing ? 0 : 1, isComing ? 1 : 0, {.duration = kFade});
}

void ChapterTimeReleaseNotificationPanel::OnClickSelect() { Titles::OpenPage(titleId_); }

void ChapterTimeReleaseNotificationPanel::OnClickClose() {
    if (!isMoving_) Slide(false, [this] { Host().Destroy(); });
}

static const auto type =
    ComponentType<ChapterTimeReleaseNotificationPanel>("ChapterTimeReleaseNotificationPanel")
        .Field("logo", &ChapterTimeReleaseNotificationPanel::titleLogo)
        .Field("container", &ChapterTimeReleaseNotificationPanel::container)
        .Method("OnClickSelect", &ChapterTimeReleaseNotificationPanel::OnClickSelect)
        .Method("OnClickClose", &ChapterTimeReleaseNotificationPanel::OnClickClose);
