/*
 * Turns the fields of each effect into a function that calculates one pixel's new colour.
 * MakeShader copies what it needs into that function, so later changes to the component don't
 * reach it, and returns null if there is nothing to do. RecoloredPicture, which OnCreate adds to
 * the same object, collects these functions and runs them one after another. The define has to
 * come before the GLM extension header, which doesn't compile without it.
 */
#define GLM_ENABLE_EXPERIMENTAL
#include "shell/widgets/recoloring/uber_unlit_ui.h"

#include <glm/gtx/color_space.hpp>

#include "platform/scene/component_types.h"
#include "shell/widgets/recoloring/recolored_picture.h"

namespace UberUnlit {

namespace {

// Share of red, green and blue in the brightness that the eye sees.
constexpr Vec3 kBrightness{0.299f, 0.587f, 0.114f};

Vec3 Parts(const Color& color) { return {color.red, color.green, color.blue}; }
Color ToColor(const Vec3& parts, float alpha) { return {parts.x, parts.y, parts.z, alpha}; }

// Reads colours from a picture that repeats beyond its edges.
class Sampler {
public:
    Sampler(const PictureRef& picture, Vec2 scale, Vec2 offset, float angle = 0)
        : pixels_(picture ? PixelsOf(*picture) : nullptr),
          scale_(scale),
          offset_(offset),
          turn_(std::cos(glm::radians(angle)), std::sin(glm::radians(angle))) {}

    // False if no picture was given. At must not be called then, because it reads through pixels_.
    explicit operator bool() const { return pixels_ != nullptr; }

    Color At(Vec2 place) const {
        const Image& image = pixels_->Pixels();
        const Vec2 from = place - 0.5f;  // relative to the middle, around which the picture is rotated
        // turn_ holds the cosine and sine of the angle. At 90 degrees it is (0, 1), so the point
        // (0.5, 0) becomes (0, 0.5).
        const Vec2 turned{from.x * turn_.x - from.y * turn_.y, from.x * turn_.y + from.y * turn_.x};
        // fract drops the whole part, which makes the picture repeat: at scale 2, a place of 0.75
        // becomes 1.5 and reads at 0.5. Negative values wrap too, so -0.25 reads at 0.75.
        const Vec2 at = glm::fract((turned + 0.5f) * scale_ + offset_);
        // For a tiny negative number, fract can round to exactly 1, which would give an index one
        // past the last pixel without the limit.
        return image.At(
            std::min(static_cast<int>(at.x * static_cast<float>(image.width)), image.width - 1),
            std::min(static_cast<int>(at.y * static_cast<float>(image.height)), image.height - 1));
    }

private:
    std::shared_ptr<const Bitmap> pixels_;
    Vec2 scale_, offset_, turn_;
};

// Returns how much of a picture is visible under this colour of a mask, from 0 to 1.
float Show(const Color& mask, float threshold, float blur) {
    // Transparent parts of the mask count as dark, whatever their colour.
    const float brightness = glm::dot(Parts(mask), kBrightness) * mask.alpha;
    // The lower limit for blur prevents a division by zero and leaves an almost hard edge. With
    // threshold 0.4 and blur 0.2, a brightness of 0.5 gives 0.5, and 0.6 or more gives 1.
    return std::clamp((brightness - threshold) / std::max(blur, 0.001f), 0.0f, 1.0f);
}

}  // namespace

void UberUnlitUIBase::OnCreate() { GetOrAdd<RecoloredPicture>(); }

Shader UberUnlitUIAlphaMask::MakeShader() const {
    const Sampler sampler(mask, maskScale, maskOffset);
    if (!sampler) return nullptr;
    // The mask multiplies the alpha, so parts that were already transparent stay so.
    return [sampler, threshold = alphaMaskThreshold, blur = alphaMaskBlur](const Color& color, Vec2 place) {
        return color.WithAlpha(color.alpha * Show(sampler.At(place), threshold, blur));
    };
}

Shader UberUnlitUIColorAdjust::MakeShader() const {
    const ColorAdjustFields fields = *this;
    // With the default fields, the steps below would give back the same colour, so the work for
    // each pixel is saved.
    if (fields == ColorAdjustFields()) return nullptr;
    return [fields](const Color& color, Vec2) {
        Vec3 hsv = glm::hsvColor(Parts(color));  // the hue in degrees
        // mod keeps the hue on the circle, for negative shifts too: 300 degrees with a shift of
        // 0.25 gives 390, which becomes 30.
        hsv.x = glm::mod(hsv.x + fields.HSVShift.x * 360, 360.0f);
        // A saturation above 1 would give negative colour parts in the conversion back to RGB.
        hsv.y = std::min(hsv.y * fields.HSVShift.y, 1.0f);
        hsv.z *= fields.HSVShift.z;
        const Vec3 shifted = glm::rgbColor(hsv);
        const Color& tint = fields.glayScaleColorTint;
        // The factor 2 makes a tint of 0.5 neutral: a grey of 0.3 stays 0.3, and a tint of 1
        // doubles it to 0.6.
        const Vec3 grey = glm::dot(shifted, kBrightness) * 2 * Parts(tint);
        const Vec3 tinted = glm::mix(shifted, grey, tint.alpha);
        // Between 0 and 1 the colour moves towards its inverse, so 0.5 turns any colour into the
        // same middle grey.
        return ToColor(glm::mix(tinted, 1.0f - tinted, fields.invColorIntensity), color.alpha);
    };
}

Shader UberUnlitUIPattern::MakeShader() const {
    const Sampler pattern(patternTexture, patternScale, patternOffset, patternAngle);
    if (!pattern) return nullptr;
    const Sampler where(mask, maskScale, maskOffset, patternMaskAngle);
    return [pattern, where, tint = patternColorTint, threshold = patternMaskThreshold,
            blur = patternMaskBlur](const Color& color, Vec2 place) {
        const Color over = pattern.At(place);
        const float shown = where ? Show(where.At(place), threshold, blur) : 1;
        // The three shares multiply: a pattern alpha of 0.5, a tint alpha of 1 and a mask share of
        // 0.5 give a quarter of the pattern. The picture keeps its own alpha, so the pattern
        // doesn't fill transparent parts.
        return ToColor(
            glm::mix(Parts(color), Parts(over) * 2.0f * Parts(tint), over.alpha * tint.alpha * shown),
            color.alpha);
    };
}

}  // namespace UberUnlit

UberUnlit::Shader BacklightShaderHelper::MakeShader() const {
    if (intensity == 0) return nullptr;
    // The tint has no part in this calculation; OnUpdate sets it on the Texture itself.
    return [light = 1 + intensity](const Color& color, Vec2) {
        return Color{color.red * light, color.green * light, color.blue * light, color.alpha};
    };
}

using namespace UberUnlit;

static const auto alphaMask = ComponentType<UberUnlitUIAlphaMask>("UberUnlit.UberUnlitUIAlphaMask")
                                  .Field("maskScale", &AlphaMaskFields::maskScale)
                                  .Field("maskOffset", &AlphaMaskFields::maskOffset)
                                  .Field("threshold", &AlphaMaskFields::alphaMaskThreshold)
                                  .Field("blur", &AlphaMaskFields::alphaMaskBlur);
static const auto colorAdjust = ComponentType<UberUnlitUIColorAdjust>("UberUnlit.UberUnlitUIColorAdjust")
                                    .Field("shift", &ColorAdjustFields::HSVShift)
                                    .Field("grey", &ColorAdjustFields::glayScaleColorTint)
                                    .Field("inverted", &ColorAdjustFields::invColorIntensity);
static const auto pattern = ComponentType<UberUnlitUIPattern>("UberUnlit.UberUnlitUIPattern")
                                .Field("scale", &PatternFields::patternScale)
                                .Field("offset", &PatternFields::patternOffset)
                                .Field("tint", &PatternFields::patternColorTint)
                                .Field("angle", &PatternFields::patternAngle)
                                .Field("maskScale", &PatternFields::maskScale)
                                .Field("maskOffset", &PatternFields::maskOffset)
                                .Field("maskAngle", &PatternFields::patternMaskAngle)
                                .Field("maskThreshold", &PatternFields::patternMaskThreshold)
                                .Field("maskBlur", &PatternFields::patternMaskBlur);
static const auto backlight = ComponentType<BacklightShaderHelper>("BacklightShaderHelper")
                                  .Field("intensity", &BacklightFields::intensity)
                                  .Field("tint", &BacklightFields::colorTint);
