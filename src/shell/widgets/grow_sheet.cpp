/*
 * Changes a sheet's height and shifts its children to match; GrowToPicture does this for a card by
 * the difference that fitting the picture has made.
 */
#include "shell/widgets/grow_sheet.h"

#include "platform/ui/lists/arrangement.h"
#include "platform/ui/to_be_read.h"

void GrowSheet(Object& sheet, float place, float units, const Object* kept) {
    auto& area = *sheet.Get<Widget>();
    area.SetHeight(area.Size().y + units);
    for (Object* child : sheet.Children()) {
        const Vec3& own = child->Position();
        // If the sheet grows by 40 units, each edge moves 20 away from the middle, so a child
        // moves 20 up or down with its edge.
        if (child != kept) child->SetPosition(own.x, own.y + (own.y >= place ? units : -units) / 2);
    }
}

void GrowToPicture(Texture& place) {
    const Object& picture = place.Host();
    Object& card = *picture.Parent();
    const float before = place.Size().y;
    ToBeRead::Shift([&] {
        place.FitHeight();
        if (card.Get<Widget>()) GrowSheet(card, picture.Position().y, place.Size().y - before, &picture);
        MakeRoomFor(picture);
    });
}
