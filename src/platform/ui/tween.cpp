/*
 * Turns the time of each frame into progress between 0 and 1, bends it with the curve and hands
 * the result to the derived type, which writes the mixed value to the object. The play and restart
 * methods only set up direction, delay and progress and enable the component; OnUpdate does the
 * moving. The registrations at the end make the types and their fields available by name.
 */
#include "platform/ui/tween.h"

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/ui/panel.h"
#include "platform/ui/widget.h"

namespace {
constexpr float kNearlyThere = 1e-4f;  // tolerance, because the times of frames don't add up exactly
}

// Each curve leads from 0 to 1. The "out" curves are the "in" curves mirrored, with `left` in
// place of `share`. The "back" curves leave the range on the way: EaseInBack at 0.5 gives about
// -0.09.
float Ease(Curve curve, float share) {
    constexpr float kBack = 1.70158f;  // overshoots by a tenth
    const float left = 1 - share;
    switch (curve) {
        case Curve::Linear:
            return share;
        case Curve::EaseIn:
            return share * share;
        case Curve::EaseOut:
            return 1 - left * left;
        case Curve::EaseInOut:
            return share * share * (3 - 2 * share);
        case Curve::EaseInBack:
            return share * share * ((kBack + 1) * share - kBack);
        case Curve::EaseOutBack:
            return 1 - left * left * ((kBack + 1) * left - kBack);
    }
    return share;
}

void Tween::Show(float progress) {
    progress_ = progress;
    Apply(Ease(timing.curve, progress));
}

// Keeps the progress, so a tween that is turned around halfway runs back from there. The delay
// counts again from zero.
void Tween::Play(int direction) {
    direction_ = direction;
    waited_ = 0;
    SetEnabled(true);
}

void Tween::Rewind() {
    waited_ = 0;
    direction_ = 1;
    Show(0);
}

void Tween::Restart() {
    Rewind();
    SetEnabled(true);
}

void Tween::OnUpdate() {
    float passed = Clock::Delta();
    // The delay takes only its part of the frame. With 0.05 s of it left and a frame of 0.1 s, the
    // other 0.05 s already move the value. Once the delay is over, this is zero or less.
    const float wait = std::min(passed, timing.delay - waited_);
    if (wait > 0) {
        waited_ += wait;
        passed -= wait;
        if (passed <= 0) return;
    }
    // Without a duration, one step covers the whole way, which also avoids a division by zero.
    const float step = timing.duration > 0 ? passed / timing.duration : 1;
    const float factor = progress_ + step * static_cast<float>(direction_);
    if (direction_ > 0 ? factor < 1 - kNearlyThere : factor > kNearlyThere) return Show(factor);
    switch (timing.style) {
        case TweenStyle::Once:
            Show(direction_ > 0 ? 1 : 0);
            // Comes before the event, so that a handler can start the tween again without it being
            // disabled afterwards.
            SetEnabled(false);
            finished.Fire();
            return;
        case TweenStyle::Loop:
            // Keeps what goes beyond the end: 1.25 continues at 0.25 and, when running backward,
            // -0.25 at 0.75.
            return Show(factor - std::floor(factor));
        case TweenStyle::PingPong: {
            // Back and forth is a cycle of length 2.
            const float place = std::fmod((direction_ > 0 ? progress_ : 2 - progress_) + step, 2.0f);
            // Places below 1 lie on the way forward, the others on the way back. From 0.9 forward,
            // a step of 0.2 leads to place 1.1, which is shown as 0.9 on the way back.
            direction_ = place < 1 ? 1 : -1;
            return Show(place < 1 ? place : 2 - place);
        }
    }
}

float TweenAlpha::CurrentValue(const Object& object) {
    if (const auto* widget = object.Get<Widget>()) return widget->Alpha();
    const auto* panel = object.Get<Panel>();
    return panel ? panel->Alpha() : 1;
}

void TweenAlpha::Set(Object& object, float alpha) {
    if (auto* widget = object.Get<Widget>()) {
        widget->SetAlpha(alpha);
    } else if (auto* panel = object.Get<Panel>()) {
        panel->SetAlpha(alpha);
    }
}

void TweenAlpha::FadeInOrOut(Object& object, bool isShown, const TweenTiming& timing) {
    const float alpha = isShown ? 1 : 0;
    const auto* tween = object.Get<TweenAlpha>();
    // Compares the target, not the current alpha, if there is a tween. The alpha differs from the
    // target during the whole fade, so each call would start the fade again.
    if ((tween ? tween->to : CurrentValue(object)) != alpha) Begin(object, alpha, timing);
}

Color TweenColor::CurrentValue(const Object& object) {
    const auto* widget = object.Get<Widget>();
    return widget ? widget->GetColor() : kWhite;
}

void TweenColor::Set(Object& object, const Color& color) {
    if (auto* widget = object.Get<Widget>()) widget->SetColor(color);
}

namespace {

template <class Kind>
ComponentType<Kind> Describe(std::string name) {
    return ComponentType<Kind>(std::move(name))
        .template BasedOn<Tween>()
        .Field("from", &Kind::from)
        .Field("to", &Kind::to);
}

// Stands before the derived types because the constants in a file are initialized in order, and
// those below build on this one.
const auto base = ComponentType<Tween>("Tween")
                      .Field("duration", &Tween::SetDuration)
                      .Field("delay", &Tween::SetDelay)
                      .Field("curve", &Tween::SetCurve)
                      .Field("style", &Tween::SetStyle)
                      .Method("PlayForward", &Tween::PlayForward)
                      .Method("PlayBack", &Tween::PlayBackward)
                      .Method("Restart", &Tween::Restart);
const auto alpha = Describe<TweenAlpha>("TweenAlpha");
const auto color = Describe<TweenColor>("TweenColor");
const auto position = Describe<TweenPosition>("TweenPosition");
const auto scale = Describe<TweenScale>("TweenScale");
const auto rotation = Describe<TweenRotation>("TweenRotation");

}  // namespace
