/*
 * Turns the horizontal place of a finger into a value from 0 to 1, and draws the knob and the
 * filled part from it. Touches go through Follow, which alone fires the event; SetValue from other
 * code only updates the display.
 */
#include "platform/ui/controls/slider.h"

#include "platform/scene/component_types.h"

void Slider::OnCreate() {
    auto* area = GetOrAdd<TouchArea>();
    const auto follow = [this](const Touch& touch) { Follow(touch); };
    area->press.Add(this, follow);
    area->drag.Add(this, follow);
}

void Slider::SetValue(float value) {
    value_ = std::clamp(value, 0.0f, 1.0f);
    Show();
}

void Slider::Follow(const Touch& touch) {
    const auto* line = Get<Widget>();
    if (!line || !touch.camera) return;
    const Vec2 place =
        Apply(glm::inverse(Host().WorldTransform()), Vec2(touch.camera->ToWorld(touch.position)));
    const Rect bounds = line->Bounds();
    const float before = value_;
    // On a line from -100 to 100, a finger at 50 gives 0.75. Beyond the ends, SetValue clamps the
    // result, so dragging on there changes nothing and fires no event.
    SetValue((place.x - bounds.x) / bounds.width);
    if (value_ != before) changed.Fire();
}

void Slider::Show() const {
    const auto* line = Get<Widget>();
    if (!line) return;
    const float way = line->Bounds().width * value_;
    if (thumb_) thumb_->Host().SetPosition(line->Bounds().x + way, thumb_->Host().Position().y);
    if (fill_) fill_->SetWidth(way);
}

static const auto type = ComponentType<Slider>("Slider")
                             .Field("thumb", &Slider::SetThumb)
                             .Field("fill", &Slider::SetFill)
                             .Field("changed", &Slider::changed);
