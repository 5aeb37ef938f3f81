/*
 * Computes a panel's clip region from its size, centre and scroll offset, and registers the
 * panel's fields.
 */
#include "platform/ui/panel.h"

#include "platform/scene/component_types.h"

std::optional<Rect> Panel::ClipRegion() const {
    if (clipSize_.x <= 0 || clipSize_.y <= 0) return std::nullopt;
    // The offset moves the region without resizing it: a size of 480 by 724 around 0 with an
    // offset of (0, -100) starts at (-240, -462).
    const Vec2 corner = clipCenter_ + clipOffset_ - clipSize_ / 2.0f;
    return Rect{corner.x, corner.y, clipSize_.x, clipSize_.y};
}

static const auto type = ComponentType<Panel>("Panel")
                             .Field("depth", &Panel::SetDepth)
                             .Field("alpha", &Panel::SetAlpha)
                             .Field("clip", &Panel::SetClipSize)
                             .Field("clipCenter", &Panel::SetClipCenter)
                             .Field("softness", &Panel::SetSoftness);
