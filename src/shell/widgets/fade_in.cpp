#include "shell/widgets/fade_in.h"

namespace {
constexpr float kFadeIn = 0.3f;  // seconds
constexpr char kSign[] = "loading";
}  // namespace

void EndSignWithout(LazyLoadTexture& picture, Ref<Object> sign) {
    picture.missed.Set([sign] {
        const auto* sprite = sign ? sign->Get<Sprite>() : nullptr;
        if (sprite && sprite->Name() == kSign) sign->SetShown(false);
    });
}

void FadeInPicture(Object& texture, std::string url, Ref<Object> loading,
                   std::function<void(Texture& place)> fit) {
    const auto show = [place = Ref<Texture>(texture.Get<Texture>()), loading, fit](PictureRef picture) {
        if (loading) loading->SetShown(false);
        place->SetPicture(std::move(picture));
        place->SetWhole(true);
        if (fit) fit(*place);
        TweenAlpha::Begin(place->Host(), 0, 1, {.duration = kFadeIn});
    };
    auto* lazy = texture.GetOrAdd<LazyLoadTexture>();
    EndSignWithout(*lazy, loading);
    lazy->SetUrl(std::move(url), show);
}
