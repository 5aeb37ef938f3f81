#include "shell/widgets/fade_in.h"

#include "shell/widgets/lazy_load_texture.h"

namespace {
constexpr float kFadeIn = 0.3f;  // seconds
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
    texture.GetOrAdd<LazyLoadTexture>()->SetUrl(std::move(url), show);
}
