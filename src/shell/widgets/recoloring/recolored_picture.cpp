/*
 * Rebuilds a Texture's picture by passing its pixels through the shaders of the object's active
 * effects, in the order of the components. OnLateUpdate keeps the untouched picture in original_
 * and its own result in recolored_, so a Texture that holds something other than recolored_ has
 * been given a new source.
 */
#include "shell/widgets/recoloring/recolored_picture.h"

std::shared_ptr<const Bitmap> PixelsOf(Picture& picture) {
    const int width = static_cast<int>(picture.Size().x), height = static_cast<int>(picture.Size().y);
    picture.Prepare(width, height);
    return picture.GetBitmap(width, height);
}

void RecoloredPicture::OnLateUpdate() {
    auto* texture = Get<Texture>();
    if (!texture) return;
    bool isOld = texture->GetPicture() != recolored_;
    if (isOld) original_ = texture->GetPicture();  // a screen has set another picture
    std::vector<const UberUnlit::UberUnlitUIBase*> effects;
    for (const auto& component : Host().ComponentList()) {
        auto* effect = dynamic_cast<UberUnlit::UberUnlitUIBase*>(component.get());
        if (!effect) continue;
        // Called before the check for active effects, because an effect that was just switched off
        // also has to cause a new calculation.
        isOld |= effect->DetectChange();
        if (effect->IsEnabledAndShown()) effects.push_back(effect);
    }
    if (!isOld || !original_) return;
    std::vector<UberUnlit::Shader> shaders;
    for (const auto* effect : effects)
        if (auto shader = effect->MakeShader()) shaders.push_back(std::move(shader));
    // Each calculation starts from original_, so effects don't pile up on their own earlier
    // result.
    recolored_ = shaders.empty() ? original_ : Recolor(shaders);
    texture->SetPicture(recolored_);
}

PictureRef RecoloredPicture::Recolor(const std::vector<UberUnlit::Shader>& shaders) const {
    Image image = PixelsOf(*original_)->Pixels();
    for (int y = 0; y < image.height; ++y) {
        for (int x = 0; x < image.width; ++x) {
            const Vec2 place = (Vec2(x, y) + 0.5f) / Vec2(image.width, image.height);
            Color color = image.At(x, y);
            for (const auto& shader : shaders) color = shader(color, place);
            image.Set(x, y, color);
        }
    }
    return Picture::Make(std::move(image));
}
