/*
 * Works out the rectangle in which an area receives touches, and registers the fields that layouts
 * can set.
 */
#include "platform/ui/touch_area.h"

#include "platform/scene/component_types.h"
#include "platform/ui/panel.h"
#include "platform/ui/widget.h"

Rect TouchArea::Bounds() const {
    // A size of exactly zero counts as not set, and center_ then has no effect. A widget takes
    // precedence over a panel.
    if (size_ == Vec2(0)) {
        if (const auto* widget = Get<Widget>()) return widget->Bounds();
        const auto* panel = Get<Panel>();
        return panel ? panel->ClipRegion().value_or(Rect{}) : Rect{};
    }
    return {center_.x - size_.x / 2, center_.y - size_.y / 2, size_.x, size_.y};
}

static const auto type = ComponentType<TouchArea>("TouchArea")
                             .Field("size", &TouchArea::SetSize)
                             .Field("center", &TouchArea::SetCenter)
                             .Field("press", &TouchArea::press)
                             .Field("tap", &TouchArea::tap);
