/*
 * Changes a sheet's height and moves its children to match; the other two functions work out by
 * how much, from a picture or a text, and leave the moving to GrowSheet.
 */
#include "shell/popups/grow_sheet.h"

#include "platform/ui/lists/arrangement.h"

void GrowSheet(Object& sheet, float boundary, float units, const Object* centered) {
    auto& area = *sheet.Get<Widget>();
    area.SetHeight(area.Size().y + units);
    // The sheet grows around its pivot. With 40 more units and the pivot in the middle, the edges
    // move by 20 and -20; with the pivot at the top, by 0 and -40.
    const float below = -units * PivotShare(area.GetPivot()).y, above = below + units;
    for (Object* child : sheet.Children()) {
        const Vec3& own = child->Position();
        const float way = child == centered ? (above + below) / 2 : own.y >= boundary ? above : below;
        child->SetPosition(own.x, own.y + way);
    }
}

void GrowToPicture(Texture& texture) {
    const Object& picture = texture.Host();
    Object& card = *picture.Parent();
    const float before = texture.Size().y;
    texture.FitHeight();
    if (card.Get<Widget>()) GrowSheet(card, picture.Position().y, texture.Size().y - before, &picture);
    ArrangeTablesAround(picture);
}

bool GrowWithText(Object& sheet, Label& label, HeightLimits limits) {
    const float room = label.Size().y, least = limits.minLabelHeight > 0 ? limits.minLabelHeight : room;
    label.SetHeight(0);  // to measure all lines
    const float missing = std::max(least, label.TextSize().y) - room;
    // A text that lacks 60 units in a sheet of 400 with a limit of 440 gets 40, and the result is
    // false. A negative `missing` shrinks the sheet.
    const float units = std::min(missing, std::max(0.0f, limits.maxHeight - sheet.Get<Widget>()->Size().y));
    label.SetHeight(room + units);
    // A label with its pivot at the top extends downwards by itself, so it moves with the upper
    // edge; others must stay centred.
    const bool growsDown = PivotShare(label.GetPivot()).y == 1;
    GrowSheet(sheet, label.Host().Position().y, units, growsDown ? nullptr : &label.Host());
    return units == missing;
}
