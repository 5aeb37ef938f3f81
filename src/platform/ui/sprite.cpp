/*
 * Draws a picture, looked up by name, in the bounds of its widget, with an optional shadow behind
 * it. The setters only store what is to be shown; Paint reads it later, first the shadow and then
 * the picture by mode. Without a picture, the shadow can still appear.
 */
#include "platform/ui/sprite.h"

#include "platform/log.h"
#include "platform/scene/component_types.h"

namespace {

struct ShadowLook {
    float blur = 0;
    float lower = 0;  // units by which the shadow is lower than the sprite
    Color color;
};

ShadowLook LookOf(Shadow shadow, const Color& own) {
    switch (shadow) {
        case Shadow::None:
            break;
        case Shadow::Card:
            return {12, 3, {0.055f, 0.078f, 0.22f, 0.14f}};
        case Shadow::Popup:
            return {36, 12, {0.031f, 0.039f, 0.133f, 0.45f}};
        case Shadow::Button:
            return {8, 3, own.WithAlpha(0.35f)};
    }
    return {};
}

}  // namespace

void Sprite::SetPictureName(std::string name) {
    if (name == pictureName_) return;
    pictureName_ = std::move(name);
    // An unknown name is kept with a null picture, so setting it again returns early and doesn't
    // repeat the warning.
    picture_ = pictureName_.empty() ? nullptr : Picture::Find(pictureName_);
    if (!picture_ && !pictureName_.empty())
        Log::Warning("There is no picture \"{}\" for \"{}\"", pictureName_, Host().Name());
    RequestRedraw();
}

Vec2 Sprite::Size() const {
    const Vec2 given = Widget::Size();
    // Only a size of zero in both directions gives way to the picture's; (0, 40) stays as it is.
    return given == Vec2(0) && picture_ ? picture_->Size() : given;
}

void Sprite::PaintShadow(Painter& painter) const {
    const ShadowLook look = LookOf(shadow_, GetColor());
    const Rect bounds = Bounds();
    const float corner = picture_ ? std::max(picture_->GetBorders().left, picture_->GetBorders().top) : 0;
    // At most half of each side, so that opposite corners can't overlap.
    const float radius = std::min({corner, bounds.width / 2, bounds.height / 2});
    // y points up: a Card shadow reaches 12 - 3 = 9 units above the sprite and 15 below.
    const Rect place{bounds.x - look.blur, bounds.y - look.blur - look.lower, bounds.width + 2 * look.blur,
                     bounds.height + 2 * look.blur};
    const PictureRef shape = Picture::MakeShadow({bounds.width, bounds.height}, radius, look.blur);
    painter.DrawSliced(*shape, place, shape->GetBorders(), look.color);
}

void Sprite::Paint(Painter& painter) {
    if (shadow_ != Shadow::None && isShadowShown_) PaintShadow(painter);
    if (!picture_) return;
    const Color color = GetColor().WithAlpha(1);
    Rect place = Bounds(), part = kWholePicture;
    if (mode_ == SpriteMode::Stretched && !picture_->GetBorders().IsNone()) {
        painter.DrawSliced(*picture_, place, picture_->GetBorders(), color);
        return;
    }
    if (mode_ == SpriteMode::Tiled) {
        const Vec2 own = picture_->Size();
        // Parts above 1 repeat the picture: 100 units across a 40-unit picture give 2.5.
        part = {0, 0, place.width / own.x, place.height / own.y};
    } else if (mode_ == SpriteMode::Filled) {
        part.width = fill_;
        // Place and part shrink alike, so the picture is cut off, not squeezed.
        place.width *= fill_;
    }
    painter.Draw(*picture_, place, color, part);
}

static const auto type = ComponentType<Sprite>("Sprite")
                             .BasedOn<Widget>()
                             .Field("sprite", &Sprite::SetPictureName)
                             .Field("mode", &Sprite::SetMode)
                             .Field("shadow", &Sprite::SetShadow);
