#include "platform/ui/tap_delay.h"

#include "platform/scene/component_types.h"
#include "platform/scene/frames.h"
#include "platform/ui/button.h"
#include "platform/ui/on_screen.h"

namespace {

constexpr float kDelay = 1;          // seconds
constexpr float kUntilShown = 0.2f;  // seconds until the button looks disabled after a touch
constexpr float kVisible = 0.99f;    // alpha from which on the button counts as fully visible

}  // namespace

bool TapDelay::AcceptsTap(const TouchArea* area) {
    const auto* delay = area ? area->Get<TapDelay>() : nullptr;
    return !delay || !delay->IsEnabled() || delay->isOver_;
}

void TapDelay::OnEnable() {
    checkedDrawing_.reset();
    ShowWaiting(true);
}

void TapDelay::OnUpdate() {
    // Nothing can cover or uncover the button without a drawing.
    if (std::exchange(checkedDrawing_, Frames::DrawingCount()) != Frames::DrawingCount()) CheckVisibility();
    const auto disturbs = [this](const Touch& touch) {
        if (!touch.IsDown()) return true;
        if (touch.area == Get<TouchArea>()) return !touch.mayTap;
        const auto before = std::ranges::find(touchesBefore_, touch.finger, &Touch::finger);
        // A finger that rests elsewhere may tremble or roll.
        return touch.phase == Touch::Phase::Began || before == touchesBefore_.end() ||
               glm::distance(touch.position, before->position) > OnScreen::FingerWidth(Host());
    };
    if (!isVisible_ || std::ranges::any_of(Touches::All(), disturbs))
        Interrupt();
    else if (!isOver_ && !delay_.IsRunning())
        delay_ = Start(Delay());
}

void TapDelay::OnDisable() {
    Interrupt();
    ShowWaiting(false);
}

void TapDelay::Interrupt() {
    delay_.Stop();
    isOver_ = false;
    touchesBefore_ = Touches::All();
}

void TapDelay::CheckVisibility() {
    const float alpha = ShownAlpha(Host());
    const auto place = OnScreen::PlaceOf(Host());
    isVisible_ = alpha >= kVisible && place && Touches::FindArea(*place) == Get<TouchArea>();
    if (alpha == 0) ShowWaiting(true);
}

Task<> TapDelay::Delay() {
    co_await Seconds{kUntilShown};  // the touch may be closing the popup with this button
    ShowWaiting(true);
    co_await Seconds{kDelay - kUntilShown};
    isOver_ = true;
    ShowWaiting(false);
}

void TapDelay::ShowWaiting(bool waiting) const {
    if (auto* button = Get<Button>()) button->SetWaiting(waiting);
}

static const auto type = ComponentType<TapDelay>("TapDelay");
