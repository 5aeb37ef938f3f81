// Makes a sprite pulse until it is stopped, to show where to tap.

#include "platform/scene/component_types.h"
#include "platform/ui/tween.h"

namespace {

class TutorialPageTween : public TweenScale {
public:
    void Stop() {
        SetEnabled(false);
        Host().SetScale({1, 1, 1});
    }

protected:
    void OnCreate() override {
        timing = {.duration = 0.5f, .curve = Curve::EaseInOut, .style = TweenStyle::PingPong};
        from = {0.8f, 0.8f, 1};
        to = {1.2f, 1.2f, 1};
        SetEnabled(true);
    }
};

const auto type = ComponentType<TutorialPageTween>("TutorialPageTween").BasedOn<TweenScale>();

}  // namespace
