/*
 * Lays a counter over the header's points or hearts and lets it follow the visible balance. Show
 * sets the starting number and the position; after that, OnUpdate adds each difference that
 * appears when a HiddenGain reveals a part.
 */
#include "shell/header/header_counter.h"

#include "platform/scene/component_types.h"
#include "shell/widgets/count_up_label.h"

void HeaderCounter::ShowForGain(const Object& panel, CurrencyAmount gain) {
    if (gain.points != 0) panel.Child("PointCounter")->Get<HeaderCounter>()->Show();
    if (gain.hearts != 0) panel.Child("HeartCounter")->Get<HeaderCounter>()->Show();
}

int HeaderCounter::Balance() const {
    const CurrencyAmount balance = HiddenGain::VisibleBalance();
    // Any path other than exactly "Header/Heart" counts as points.
    return coveredPath == "Header/Heart" ? balance.hearts : balance.points;
}

void HeaderCounter::Show() {
    targetBalance_ = Balance();
    Host().SetShown(true);
    number->Get<CountUpLabel>()->SetParam(targetBalance_, false);
    const Object* header = Object::Find("HeaderFooterPanel");
    Object* own = header ? header->Child(coveredPath) : nullptr;
    if (!own) return;  // without a header, the counter stays where the layout puts it
    auto* anchor = GetOrAdd<Anchor>();
    anchor->target = own;
    anchor->Apply();
}

void HeaderCounter::OnUpdate() {
    // If the target is 100 and the visible balance becomes 130, the label gets 30 and the target
    // becomes 130, so the next update adds nothing. A falling balance gives a negative gain.
    const int gain = Balance() - targetBalance_;
    if (gain == 0) return;
    targetBalance_ += gain;
    number->Get<CountUpLabel>()->AddParam(gain, true);
    TweenScale::Begin(*icon, Vec3(1.5f), Vec3(1), {.duration = 0.4f, .curve = Curve::EaseOut});
}

static const auto type = ComponentType<HeaderCounter>("HeaderCounter")
                             .Field("over", &HeaderCounter::coveredPath)
                             .Field("icon", &HeaderCounter::icon)
                             .Field("number", &HeaderCounter::number);
