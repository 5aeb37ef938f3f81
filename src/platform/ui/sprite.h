// Shows a picture from the assets, by name. If pictures/frames.json gives it borders, they keep their size
// when the sprite is stretched.
#pragma once

#include "platform/ui/widget.h"

// Tiled: the picture repeats. Filled: only its left part is visible (SetFill).
enum class SpriteMode { Stretched, Tiled, Filled };
BOOST_DESCRIBE_ENUM(SpriteMode, Stretched, Tiled, Filled)

enum class Shadow { None, Card, Popup, Button };
BOOST_DESCRIBE_ENUM(Shadow, None, Card, Popup, Button)

class Sprite : public Widget {
public:
    static bool Exists(std::string_view name) { return Picture::Find(name) != nullptr; }

    const std::string& PictureName() const { return pictureName_; }
    void SetPictureName(std::string name);  // "" shows nothing
    void SetMode(SpriteMode mode) { Change(mode_, mode); }
    // How much of a sprite with SpriteMode::Filled is visible, from its left edge: 0 to 1.
    void SetFill(float amount) { Change(fill_, std::clamp(amount, 0.0f, 1.0f)); }
    float Fill() const { return fill_; }
    // The shadow is drawn around the sprite, outside its size.
    void SetShadow(Shadow shadow) { Change(shadow_, shadow); }
    void ShowShadow(bool shown) { Change(isShadowShown_, shown); }  // pressed and disabled buttons have none

    Vec2 Size() const override;  // the picture's own size if none was set
    void Paint(Painter& painter) override;

private:
    void PaintShadow(Painter& painter) const;

    std::string pictureName_;
    PictureRef picture_;
    SpriteMode mode_ = SpriteMode::Stretched;
    float fill_ = 1;
    Shadow shadow_ = Shadow::None;
    bool isShadowShown_ = true;
};
