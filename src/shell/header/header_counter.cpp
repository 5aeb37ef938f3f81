#include "shell/header/header_counter.h"

#include "platform/scene/types.h"
#include "shell/header/balance_before.h"
#include "shell/widgets/count_up_label.h"

void HeaderCounter::Show(int balance) {
    Host().SetShown(true);
    number->Get<CountUpLabel>()->SetParam(balance, false);
    const Object* header = Object::Find("HeaderFooterPanel");
    Object* own = header ? header->Child(over) : nullptr;
    if (!own) return;  // then it stays where the layout has it
    auto* anchor = GetOrAdd<Anchor>();
    anchor->target = own;
    anchor->Apply();
}

void HeaderCounter::Add(int gain) {
    if (auto& before = *balanceBefore) (over == "Header/Heart" ? before->hearts : before->points) += gain;
    number->Get<CountUpLabel>()->AddParam(gain, true);
    TweenScale::Begin(*icon, Vec3(1.5f), Vec3(1), {.duration = 0.4f, .curve = Curve::EaseOut});
}

static const auto type = ComponentType<HeaderCounter>("HeaderCounter")
                             .Field("over", &HeaderCounter::over)
                             .Field("icon", &HeaderCounter::icon)
                             .Field("number", &HeaderCounter::number);
