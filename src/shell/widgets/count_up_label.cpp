/*
 * Counts a visible number towards a target. SetParam stores the target and a step; OnUpdate then
 * adds the step once per frame and lands exactly on the target when no more than one step remains.
 */
#include "shell/widgets/count_up_label.h"

#include "platform/scene/component_types.h"

void CountUpLabel::SetParam(int param, bool countAnimation) {
    afterParam_ = param;
    if (!countAnimation) return Show(param);
    // From 0 to 100 in 9 frames, the step is 11: nine frames reach 99, and a tenth shows 100. From
    // 0 to 5 it is 0, which the next line raises to 1 so that the number still moves.
    const int step = countUpFrame == 0 ? 0 : (param - currentParam_) / countUpFrame;
    diff_ = currentParam_ < param ? std::max(1, step) : std::min(-1, step);
    if (paramUpAnimation) paramUpAnimation->Restart();
}

void CountUpLabel::OnUpdate() {
    if (currentParam_ == afterParam_) return;
    const bool isFar = std::abs(diff_) < std::abs(afterParam_ - currentParam_);
    Show(isFar ? currentParam_ + diff_ : afterParam_);
}

void CountUpLabel::Show(int param) {
    currentParam_ = param;
    if (paramLabel) paramLabel->SetText(std::to_string(param));
}

static const auto type = ComponentType<CountUpLabel>("CountUpLabel")
                             .Field("label", &CountUpLabel::paramLabel)
                             .Field("animation", &CountUpLabel::paramUpAnimation)
                             .Field("frames", &CountUpLabel::countUpFrame);
