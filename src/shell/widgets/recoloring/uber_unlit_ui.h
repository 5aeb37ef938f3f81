// Effects on the picture of an object's Texture. Layouts, animations and screens set their fields:
//
//     picture->GetOrAdd<UberUnlit::UberUnlitUIColorAdjust>()->glayScaleColorTint = kGrey;
//
// The pixels are made anew in the frame in which a field has changed, so large pictures shouldn't change
// often.
#pragma once

#include "platform/ui/ui.h"

namespace UberUnlit {

// The place in the picture: 0 to 1 from its upper left corner.
using Shader = std::function<Color(const Color& color, Vec2 place)>;

class UberUnlitUIBase : public Component {
public:
    virtual bool TakeChange() = 0;          // whether it has changed since the last call
    virtual Shader MakeShader() const = 0;  // null: the picture stays as it is

protected:
    void OnCreate() override;
};

// The fields of an effect, compared as one.
template <class Fields>
class Effect : public UberUnlitUIBase, public Fields {
public:
    bool TakeChange() final {
        const Fields& now = *this;
        if (wasActive_ == IsEnabledAndShown() && previous_ == now) return false;
        wasActive_ = IsEnabledAndShown();
        previous_ = now;
        return true;
    }

private:
    Fields previous_;
    bool wasActive_ = false;
};

// Shows a picture where the mask is brighter than the threshold.
struct AlphaMaskFields {
    PictureRef mask;
    Vec2 maskScale{1}, maskOffset{0};
    float alphaMaskThreshold = 0;
    float alphaMaskBlur = 0.01f;  // how much brighter it must be for the picture to show fully
    bool operator==(const AlphaMaskFields&) const = default;
};
class UberUnlitUIAlphaMask : public Effect<AlphaMaskFields> {
public:
    Shader MakeShader() const override;
};

struct ColorAdjustFields {
    Vec3 HSVShift{0, 1, 1};  // hue, 1 being the whole circle; times saturation, brightness
    Color glayScaleColorTint{0.5f, 0.5f, 0.5f, 0};  // its alpha says how grey; half bright is neutral
    float invColorIntensity = 0;
    bool operator==(const ColorAdjustFields&) const = default;
};
class UberUnlitUIColorAdjust : public Effect<ColorAdjustFields> {
public:
    Shader MakeShader() const override;
};

// Repeats another picture over this one.
struct PatternFields {
    PictureRef patternTexture, mask;  // without a mask, everywhere
    Vec2 patternScale{1}, patternOffset{0};
    Color patternColorTint{0.5f, 0.5f, 0.5f, 1};  // half bright is neutral
    float patternAngle = 0;                       // degrees
    Vec2 maskScale{1}, maskOffset{0};
    float patternMaskAngle = 0;
    float patternMaskThreshold = 0;
    float patternMaskBlur = 0.01f;
    bool operator==(const PatternFields&) const = default;
};
class UberUnlitUIPattern : public Effect<PatternFields> {
public:
    Shader MakeShader() const override;
};

}  // namespace UberUnlit

// Light from behind.
struct BacklightFields {
    float intensity = 0;
    Color colorTint;  // of the widget
    bool operator==(const BacklightFields&) const = default;
};
class BacklightShaderHelper : public UberUnlit::Effect<BacklightFields> {
public:
    UberUnlit::Shader MakeShader() const override;

protected:
    void OnUpdate() override { Get<Texture>()->SetColor(colorTint); }
};
