// A picture of the assets, by name. One with borders in pictures/frames.json is stretched between them.
#pragma once

#include "platform/ui/widget.h"

enum class SpriteMode { Stretched, Tiled, Filled };
BOOST_DESCRIBE_ENUM(SpriteMode, Stretched, Tiled, Filled)

enum class Shadow { None, Card, Popup, Button };
BOOST_DESCRIBE_ENUM(Shadow, None, Card, Popup, Button)

class Sprite : public Widget {
public:
    static bool Exists(std::string_view name) { return Picture::Find(name) != nullptr; }

    const std::string& Name() const { return name_; }
    void SetName(std::string name);  // "" shows nothing
    void SetMode(SpriteMode mode) { Change(mode_, mode); }
    // How much of a filled sprite shows, from its left: 0 to 1.
    void SetFill(float amount) { Change(fill_, std::clamp(amount, 0.0f, 1.0f)); }
    float Fill() const { return fill_; }
    // Around it, outside its size.
    void SetShadow(Shadow shadow) { Change(shadow_, shadow); }
    void ShowShadow(bool shown) { Change(isShadowShown_, shown); }  // a pressed button has none

    Vec2 Size() const override;  // the picture's own where none was set
    void Paint(Painter& painter) override;

private:
    void PaintShadow(Painter& painter) const;

    std::string name_;
    PictureRef picture_;
    SpriteMode mode_ = SpriteMode::Stretched;
    float fill_ = 1;
    Shadow shadow_ = Shadow::None;
    bool isShadowShown_ = true;
};
