#include "shell/widgets/banner_picture.h"

#include "shell/widgets/banner_room.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

namespace {

constexpr float kFadeIn = 0.3f;  // seconds

void Show(const Object& banner, PictureRef picture, PictureRatio filling) {
    const Vec2 size = picture->Size();
    const float ratio = size.x / size.y;
    const bool fills = ratio >= filling.min && ratio <= filling.max;
    SetShown(banner, "Loading", false);
    SetShown(banner, "Texture", fills);
    SetShown(banner, "Texture480Container", !fills);
    auto* texture = banner.Child(fills ? "Texture" : "Texture480Container/Texture")->Get<Texture>();
    texture->SetPicture(std::move(picture));
    texture->SetWhole(true);
    if (auto* room = banner.Nearest<BannerRoom>()) room->FitToPicture(banner, size);
    TweenAlpha::Begin(texture->Host(), 0, 1, {.duration = kFadeIn});
}

}  // namespace

void LoadBannerPicture(Object& banner, const std::string& url, PictureRatio fills) {
    if (auto* room = banner.Nearest<BannerRoom>()) room->Add(banner);
    const auto show = [banner = Ref<Object>(&banner), fills](PictureRef picture) {
        if (banner) Show(*banner, std::move(picture), fills);
    };
    auto* lazy = banner.GetOrAdd<LazyLoadTexture>();
    HideSpinnerOnFailure(*lazy, banner.Child("Loading"));
    lazy->SetUrl(url, show);
}
