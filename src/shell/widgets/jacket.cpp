#include "shell/widgets/jacket.h"

#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"

namespace {
constexpr float kFadeIn = 0.3f;  // seconds
}

void ShowJacket(const Object& jacket, const std::string& picture, const std::string& lettering,
                const Color& color) {
    const auto showPicture = [jacket = Ref<const Object>(&jacket), color](PictureRef loaded) {
        SetShown(*jacket, "Loading", false);
        Object& texture = *jacket->Child("Texture");
        texture.Get<Texture>()->SetPicture(std::move(loaded));
        TweenAlpha::Begin(texture, 0, 1, {.duration = kFadeIn});
        SetShown(*jacket, "Shadow", true);
        jacket->Child("Shadow")->Get<Widget>()->SetColor(color);
    };
    jacket.Child("Texture")->GetOrAdd<LazyLoadTexture>()->SetUrl(picture, showPicture);

    // The lettering keeps its shape, and stands on the lower edge of its place.
    const auto showLettering = [place = Ref(jacket.Child("TitleLogo")->Get<Texture>())](PictureRef loaded) {
        place->SetHeight(loaded->Size().y * place->Size().x / loaded->Size().x);
        place->SetPicture(std::move(loaded));
    };
    jacket.Child("TitleLogo")->GetOrAdd<LazyLoadTexture>()->SetUrl(lettering, showLettering);
}
