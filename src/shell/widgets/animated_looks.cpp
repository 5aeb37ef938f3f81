#include "shell/widgets/animated_looks.h"

#include "platform/scene/types.h"

void FillAmountUpdater::OnUpdate() {
    auto* sprite = Get<Sprite>();
    if (!sprite || Value_ == FillAmount) return;
    Value_ = FillAmount;
    sprite->SetFill(Value_);
}

void WidgetColorAnimator::OnUpdate() {
    if (auto* widget = Get<Widget>()) widget->SetColor(ColorTint);
}

static const auto fill =
    ComponentType<FillAmountUpdater>("FillAmountUpdater").Field("fill", &FillAmountUpdater::FillAmount);
static const auto color =
    ComponentType<WidgetColorAnimator>("WidgetColorAnimator").Field("tint", &WidgetColorAnimator::ColorTint);
