/*
 * Turns a scroll value and a visible share into the height and place of a thumb on its track.
 */
#include "platform/ui/lists/scroll_bar.h"

#include "platform/scene/component_types.h"

namespace {
constexpr float kShortestThumb = 24;  // units
constexpr float kAll = 0.999f;        // the thumb is hidden if at least this share of the list is visible
}  // namespace

// Fires the clamped value. Whoever answers it by calling Show doesn't cause another event.
void ScrollBar::SetValue(float value, bool notify) {
    Show(value, thumbSize_);
    if (notify) changed.Fire(value_);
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
    const Rect area = track->Bounds();
    // The inner minimum keeps the limits in order on a track that is shorter than 24 units, as
    // std::clamp requires.
    const float height =
        std::clamp(area.height * thumbSize_, std::min(kShortestThumb, area.height), area.height);
    // From the track's top down to the thumb's middle: a height of 200, a thumb of 24 and a value
    // of 0.5 give 176 * 0.5 + 12 = 100.
    const float way = (area.height - height) * value_ + height / 2;
    thumb->SetSize({thumb->Size().x, height});
    thumb->Host().SetPosition(thumb->Host().Position().x, area.Top() - way);
    thumb->Host().SetShown(thumbSize_ < kAll);
}

static const auto type = ComponentType<ScrollBar>("ScrollBar").Field("thumb", &ScrollBar::SetThumb);
