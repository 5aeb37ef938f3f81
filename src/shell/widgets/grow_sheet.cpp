#include "shell/widgets/grow_sheet.h"

#include "platform/ui/widget.h"

void GrowSheet(Object& sheet, float place, float units, const Object* kept) {
    auto& area = *sheet.Get<Widget>();
    area.SetHeight(area.Size().y + units);
    for (Object* child : sheet.Children()) {
        const Vec3& own = child->Position();
        if (child != kept) child->SetPosition(own.x, own.y + (own.y >= place ? units : -units) / 2);
    }
}
