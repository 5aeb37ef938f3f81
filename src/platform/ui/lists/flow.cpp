/*
 * Lines cells up from left to right by their measured bounds and starts each new line below the
 * deepest cell so far. Cells without visible content are not placed.
 */
#include "platform/ui/lists/flow.h"

#include "platform/scene/component_types.h"
#include "platform/ui/lists/content_bounds.h"

void Flow::Place(const std::vector<Object*>& cells) {
    lineCount_ = 0;
    height_ = 0;
    float left = 0, top = 0;
    for (Object* cell : cells) {
        const std::optional<Rect> bounds = ContentBounds(*cell, Host());
        if (!bounds) continue;
        // At width 100 and gap 10, cells of 40 start at 0 and 50; the third would end at 140 and
        // wraps.
        if (lineCount_ == 0 || left + bounds->width > width_) {
            if (lineCount_ > 0) top = -height_ - gap_.y;
            left = 0;
            ++lineCount_;
        }
        const Vec3 position = cell->Position();
        // The bounds include the present position, so only the difference to the wanted corner is
        // added.
        PlaceCell(*cell, {position.x + left - bounds->x, position.y + top - bounds->Top()},
                  {left, top - bounds->height, bounds->width, bounds->height});
        left += bounds->width + gap_.x;
        height_ = std::max(height_, bounds->height - top);
    }
}

static const auto type = ComponentType<Flow>("Flow")
                             .BasedOn<Arrangement>()
                             .Field("width", &Flow::SetWidth)
                             .Field("gap", &Flow::SetGap);
