#include "shell/widgets/button_action_manager.h"

#include "platform/scene/component_types.h"

namespace {

// Scale of a button while it is pressed, and shortly after its release. The button shrinks at first, although
// the name says something else.
constexpr Vec3 SCALE_EXPAND{0.95f, 0.95f, 1}, SCALE_SHRINK{1.08f, 1.08f, 1};
constexpr float ANIM_DURATION = 0.2f;  // seconds
// A released button first grows for kOvershoot seconds, then gets its usual size in kReturn seconds.
constexpr float kOvershoot = 0.15f, kReturn = 0.1f;

}  // namespace

void ButtonActionManager::OnCreate() {
    if (auto* button = Get<Button>()) button->SetPressedScale(1);  // this component changes the scale instead
    auto* area = Host().GetOrAdd<TouchArea>();
    area->press.Add(this, [this](const Touch&) { OnPress(true); });
    area->release.Add(this, [this](const Touch&) { OnPress(false); });
}

void ButtonActionManager::Initialize() {
    initialized_ = true;
    if (!tweenTarget) tweenTarget = &Host();
    startScale_ = tweenTarget->Scale();
}

void ButtonActionManager::InitializeOnce() {
    if (!initialized_) Initialize();
}

void ButtonActionManager::OnPress(bool isPressed) {
    if (!IsEnabled()) return;
    InitializeOnce();
    if (isPressed)
        TweenTo(SCALE_EXPAND, ANIM_DURATION);
    else
        Start(PlayReleaseAnimation());
}

void ButtonActionManager::TweenTo(const Vec3& factor, float seconds) {
    if (tweenTarget)
        TweenScale::Begin(*tweenTarget, startScale_ * factor, {.duration = seconds, .curve = Curve::EaseOut});
}

Task<> ButtonActionManager::PlayReleaseAnimation() {
    TweenTo(SCALE_SHRINK, kOvershoot);
    co_await Seconds{kOvershoot};
    TweenTo(Vec3(1), kReturn);
}

void ButtonActionManager::ResetScale() {
    auto* tween = initialized_ && tweenTarget ? tweenTarget->Get<TweenScale>() : nullptr;
    if (!tween) return;
    tweenTarget->SetScale(startScale_);
    tween->SetEnabled(false);
}

static const auto type = ComponentType<ButtonActionManager>("ButtonActionManager")
                             .Field("target", &ButtonActionManager::tweenTarget);
