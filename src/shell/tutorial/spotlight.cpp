/*
 * Fills a widget with one colour around a bright rectangle, whose corners come from a sliced
 * picture.
 */
#include "shell/tutorial/spotlight.h"

#include "platform/scene/component_types.h"

void Spotlight::Paint(Painter& painter) {
    const Rect all = Bounds(), lit = all.Intersect(brightArea_);
    const Color color = GetColor().WithAlpha(1);
    // Without an overlap there is nothing to keep bright.
    if (lit.width <= 0 || lit.height <= 0) return painter.Fill(all, color);
    // Only the strips above and below span the full width, so that no strips overlap.
    painter.Fill({all.x, lit.Top(), all.width, all.Top() - lit.Top()}, color);
    painter.Fill({all.x, all.y, all.width, lit.y - all.y}, color);
    painter.Fill({all.x, lit.y, lit.x - all.x, lit.height}, color);
    painter.Fill({lit.Right(), lit.y, all.Right() - lit.Right(), lit.height}, color);
    const PictureRef corners = Picture::Find(isRound_ ? "spotlight-round" : "spotlight");
    painter.DrawSliced(*corners, lit, corners->GetBorders(), color);
}

static const auto type = ComponentType<Spotlight>("Spotlight").BasedOn<Widget>();
