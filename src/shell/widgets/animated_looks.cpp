// Lets animations change how much of a sprite is visible, and the colour of a widget.

#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"

namespace {

class FillAmountUpdater : public Component {
public:
    float FillAmount = 0;

protected:
    void OnUpdate() override {
        auto* sprite = Get<Sprite>();
        if (!sprite || value_ == FillAmount) return;
        value_ = FillAmount;
        sprite->SetFill(value_);
    }

private:
    float value_ = 0;
};

class WidgetColorAnimator : public Component {
public:
    Color ColorTint;

protected:
    void OnUpdate() override {
        if (auto* widget = Get<Widget>()) widget->SetColor(ColorTint);
    }
};

const auto fill =
    ComponentType<FillAmountUpdater>("FillAmountUpdater").Field("fill", &FillAmountUpdater::FillAmount);
const auto color =
    ComponentType<WidgetColorAnimator>("WidgetColorAnimator").Field("tint", &WidgetColorAnimator::ColorTint);

}  // namespace
