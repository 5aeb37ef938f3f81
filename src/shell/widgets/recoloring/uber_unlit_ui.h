// Effects for the picture of an object's Texture. Layouts, animations and screens set their fields:
//
//     picture->GetOrAdd<UberUnlit::UberUnlitUIColorAdjust>()->glayScaleColorTint = kGrey;
//
// All pixels are calculated again in each frame in which a field has changed. This is slow for large
// pictures.
#pragma once

#include "platform/ui/ui.h"

namespace UberUnlit {

// Returns a pixel's new colour. `place` is the position in the picture, from 0 to 1, starting at the upper
// left corner.
using Shader = std::function<Color(const Color& color, Vec2 place)>;

class UberUnlitUIBase : public Component {
public:
    virtual bool DetectChange() = 0;        // returns true if it has changed since the last call
    virtual Shader MakeShader() const = 0;  // returns null if the effect changes nothing

protected:
    void OnCreate() override;
};

// An effect with its fields. Notices when a field changes.
template <class Fields>
class Effect : public UberUnlitUIBase, public Fields {
public:
    bool DetectChange() final {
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

struct AlphaMaskFields {
    PictureRef mask;
    Vec2 maskScale{1}, maskOffset{0};
    float alphaMaskThreshold = 0;  // brightness of the mask, from 0 to 1
    float alphaMaskBlur = 0.01f;   // range of brightness above the threshold in which the picture fades in
    bool operator==(const AlphaMaskFields&) const = default;
};
// Shows only the parts of a picture in which the mask is brighter than the threshold.
class UberUnlitUIAlphaMask : public Effect<AlphaMaskFields> {
public:
    Shader MakeShader() const override;
};

struct ColorAdjustFields {
    Vec3 HSVShift{0, 1, 1};  // hue (0 to 1 is the whole circle), factors for saturation and brightness
    // Tint of the picture's grey version, which is neutral at 0.5. Alpha is the share of the grey version.
    Color glayScaleColorTint{0.5f, 0.5f, 0.5f, 0};
    float invColorIntensity = 0;  // 1: all colours are inverted
    bool operator==(const ColorAdjustFields&) const = default;
};
class UberUnlitUIColorAdjust : public Effect<ColorAdjustFields> {
public:
    Shader MakeShader() const override;
};

struct PatternFields {
    PictureRef patternTexture, mask;  // without a mask, the pattern covers everything
    Vec2 patternScale{1}, patternOffset{0};
    Color patternColorTint{0.5f, 0.5f, 0.5f, 1};  // at 0.5, the pattern keeps its colours
    float patternAngle = 0;                       // degrees
    Vec2 maskScale{1}, maskOffset{0};
    float patternMaskAngle = 0;      // degrees
    float patternMaskThreshold = 0;  // the pattern covers only parts where the mask is brighter
    float patternMaskBlur = 0.01f;   // range of brightness above the threshold in which the pattern fades in
    bool operator==(const PatternFields&) const = default;
};
// Draws a repeating pattern over the picture.
class UberUnlitUIPattern : public Effect<PatternFields> {
public:
    Shader MakeShader() const override;
};

}  // namespace UberUnlit

struct BacklightFields {
    float intensity = 0;  // 0: unchanged; 1: twice as bright
    Color colorTint;      // colour of the object's Texture
    bool operator==(const BacklightFields&) const = default;
};
// Makes the picture brighter, as if lit from behind.
class BacklightShaderHelper : public UberUnlit::Effect<BacklightFields> {
public:
    UberUnlit::Shader MakeShader() const override;

protected:
    void OnUpdate() override { Get<Texture>()->SetColor(colorTint); }
};
