#include "shell/widgets/count_up_label.h"

#include "platform/scene/types.h"

void CountUpLabel::SetParam(int param, bool countAnimation) {
    afterParam = param;
    if (!countAnimation) return Show(param);
    const int step = countUpFrame == 0 ? 0 : (param - currentParam) / countUpFrame;
    diff = currentParam < param ? std::max(1, step) : std::min(-1, step);
    if (paramUpAnimation) paramUpAnimation->Restart();
}

void CountUpLabel::OnUpdate() {
    if (currentParam == afterParam) return;
    const bool isFar = std::abs(diff) < std::abs(afterParam - currentParam);
    Show(isFar ? currentParam + diff : afterParam);
}

void CountUpLabel::Show(int param) {
    currentParam = param;
    if (paramLabel) paramLabel->SetText(std::to_string(param));
}

static const auto type = ComponentType<CountUpLabel>("CountUpLabel")
                             .Field("label", &CountUpLabel::paramLabel)
                             .Field("animation", &CountUpLabel::paramUpAnimation)
                             .Field("frames", &CountUpLabel::countUpFrame);
