#include "account/tutorial/tutorial_page_tween.h"

#include "platform/scene/types.h"

void TutorialPageTween::OnCreate() {
    time = {.duration = 0.5f, .curve = Curve::EaseInOut, .style = TweenStyle::PingPong};
    from = {0.8f, 0.8f, 1};
    to = {1.2f, 1.2f, 1};
    SetEnabled(true);
}

void TutorialPageTween::Stop() {
    SetEnabled(false);
    Host().SetScale({1, 1, 1});
}

static const auto type = ComponentType<TutorialPageTween>("TutorialPageTween").BasedOn<TweenScale>();
