#include "shell/widgets/banner_picture.h"

#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"

namespace {

constexpr float kFadeIn = 0.3f;  // seconds
// Width by height of the pictures that are made to fill a banner. Others are shown whole.
constexpr float kFillsFrom = 1.78f, kFillsTo = 1.79f;

void Show(const Object& banner, PictureRef picture) {
    const Vec2 size = picture->Size();
    const float ratio = size.x / size.y;
    const bool fills = ratio >= kFillsFrom && ratio <= kFillsTo;
    SetShown(banner, "Loading", false);
    SetShown(banner, "Texture", fills);
    SetShown(banner, "Texture480Container", !fills);
    auto* texture = banner.Child(fills ? "Texture" : "Texture480Container/Texture")->Get<Texture>();
    if (!fills) {
        const Vec2 room = texture->Size();
        texture->SetSize(size * std::min(room.x / size.x, room.y / size.y));
    }
    texture->SetPicture(std::move(picture));
    TweenAlpha::Begin(texture->Host(), 0, 1, {.duration = kFadeIn});
}

}  // namespace

void LoadBannerPicture(Object& banner, const std::string& url) {
    const auto show = [banner = Ref<Object>(&banner)](PictureRef picture) {
        if (banner) Show(*banner, std::move(picture));
    };
    banner.GetOrAdd<LazyLoadTexture>()->SetUrl(url, show);
}
