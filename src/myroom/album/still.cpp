/*
 * Loads a picture into a popup's sheet and scales it to fit a fixed room without distorting it.
 */
#include "myroom/album/still.h"

#include "platform/ui/ui.h"
#include "shell/widgets/fade_in.h"

namespace {
constexpr Vec2 kRoom{472, 600};  // units, largest size of a picture
}

void ShowStill(const Object& popup, const std::string& url) {
    const auto fit = [](Texture& place) {
        const Vec2 own = place.GetPicture()->Size();
        // The smaller ratio keeps both sides within the room: 944 x 600 gets min(0.5, 1) and
        // becomes 472 x 300.
        place.SetSize(own * std::min(kRoom.x / own.x, kRoom.y / own.y));
    };
    const Object& sheet = *popup.Child("PopupBackGround");
    FadeInPicture(*sheet.Child("ThumbnailTexture"), url, sheet.Child("Loading"), fit);
}
