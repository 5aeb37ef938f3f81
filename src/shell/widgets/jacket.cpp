/*
 * Fills a jacket with a picture and the lettering or name above it. The picture goes through
 * FadeInPicture, while the lettering has its own loader and appears without a fade, so either can
 * arrive first.
 */
#include "shell/widgets/jacket.h"

#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "state/master/titles.h"

void ShowJacket(const Object& jacket, const std::string& picture, const std::string& lettering,
                const Color& color) {
    jacket.Get<Widget>()->SetColor(color);  // makes the lettering readable without a picture
    // Passed as `fit`, so the shadow appears when the picture has loaded and not before.
    const auto showShadow = [shadow = Ref(jacket.Child("Shadow")->Get<Widget>()), color](Texture&) {
        shadow->Host().SetShown(true);
        shadow->SetColor(color);
    };
    FadeInPicture(*jacket.Child("Texture"), picture, jacket.Child("Loading"), showShadow);

    // The lettering keeps its proportions, at the lower edge of its area.
    const auto showLettering = [place = Ref(jacket.Child("TitleLogo")->Get<Texture>())](PictureRef loaded) {
        place->SetPicture(std::move(loaded));
        // Must follow SetPicture, because the height comes from the new picture's proportions.
        place->FitHeight();
    };
    // The loader removes itself after a success, so filling the jacket again may need a new one.
    jacket.Child("TitleLogo")->GetOrAdd<LazyLoadTexture>()->SetUrl(lettering, showLettering);
}

void ShowNamedJacket(const Object& jacket, const std::string& picture, const std::string& name,
                     const MTitleDto& title) {
    ShowJacket(jacket, picture, "", title.bgColor1);
    SetText(jacket, "Name", name);
    jacket.Child("Name")->Get<Label>()->SetColor(title.textColor1);
}
