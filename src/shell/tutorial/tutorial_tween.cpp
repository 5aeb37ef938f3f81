/*
 * Lets an object swing between its place and a point 10 units below.
 */
#include "shell/tutorial/tutorial_tween.h"

#include "platform/scene/component_types.h"

namespace {
constexpr Vec3 kBounce{0, -10, 0};  // units
}

void TutorialTween::OnCreate() {
    timing = {.duration = 0.5f, .curve = Curve::EaseInOut, .style = TweenStyle::PingPong};
    Reposition();
}

// In the middle of a bounce, this would take the displaced position as the start.
void TutorialTween::Reposition() {
    from = Host().Position();
    to = from + kBounce;
}

static const auto type = ComponentType<TutorialTween>("TutorialTween").BasedOn<TweenPosition>();
