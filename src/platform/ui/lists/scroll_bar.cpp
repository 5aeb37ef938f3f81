#include "platform/ui/lists/scroll_bar.h"

#include "platform/scene/types.h"

namespace {
constexpr float kShortestThumb = 24;  // units
constexpr float kAll = 0.999f;        // of the list is in view: there is nothing to scroll
}  // namespace

void ScrollBar::SetValue(float value, bool tell) {
    Show(value, thumbSize_);
    if (tell) changed.Fire(value_);
}

void ScrollBar::Show(float value, float thumbSize) {
    value_ = std::clamp(value, 0.0f, 1.0f);
    thumbSize_ = std::clamp(thumbSize, 0.0f, 1.0f);
    PlaceThumb();
}

void ScrollBar::PlaceThumb() const {
    const auto* track = Get<Widget>();
    Widget* thumb = thumb_.Get();
    if (!track || !thumb) return;
    const int along = axis_ == Axis::Horizontal ? 0 : 1;
    const Rect area = track->Bounds();
    const float length = along == 0 ? area.width : area.height;
    Vec2 size = thumb->Size(), place(thumb->Host().Position());
    size[along] = std::clamp(length * thumbSize_, std::min(kShortestThumb, length), length);
    const float way = (length - size[along]) * value_ + size[along] / 2;
    place[along] = along == 0 ? area.x + way : area.Top() - way;
    thumb->SetSize(size);
    thumb->Host().SetPosition(place.x, place.y);
    thumb->Host().SetShown(thumbSize_ < kAll);
}

static const auto type = ComponentType<ScrollBar>("ScrollBar")
                             .Field("thumb", &ScrollBar::SetThumb)
                             .Field("axis", &ScrollBar::SetAxis)
                             .Field("changed", &ScrollBar::changed);
