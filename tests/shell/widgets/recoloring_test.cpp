/*
 * Draws flat 4x4 pictures through the recolouring effects and compares the colours of two opposite
 * corners. The fixture owns one texture with a red picture. Each test adds effects to that
 * texture's object, sets their public fields and calls Shown(), which lets frames pass before it
 * reads the result. Effects on the same object build on each other, and switching one off brings
 * the picture's own colours back.
 */
#include "shell/widgets/recoloring/uber_unlit_ui.h"
#include "tests/support/screen.h"

namespace {

using namespace UberUnlit;

class RecoloringTest : public Screen {
protected:
    RecoloringTest() { texture_->SetPicture(Plain({1, 0, 0, 1})); }

    static PictureRef Plain(const Color& color) { return Picture::Make(Image(4, 4, Image::ToPixel(color))); }
    // Returns the visible colours of the upper left and the lower right corner.
    std::string Shown() {
        Tick(2);
        const auto bitmap = texture_->GetPicture()->GetBitmap(4, 4);
        // The digits are alpha, red, green, blue, so opaque red is ffff0000.
        return fmt::format("{:08x} {:08x}", bitmap->Pixels().pixels.front(), bitmap->Pixels().pixels.back());
    }
    template <class Effect>
    Effect& Add() {
        return *texture_->Host().Add<Effect>();
    }

    Texture* texture_ = Object::Create("Picture", Root())->Add<Texture>();
};

TEST_F(RecoloringTest, TurnsAPictureGreyAndBack) {
    auto& adjust = Add<UberUnlitUIColorAdjust>();
    EXPECT_EQ(Shown(), "ffff0000 ffff0000");
    adjust.glayScaleColorTint = {0.5f, 0.5f, 0.5f, 1};
    // Red counts for 0.299 of the grey value: 0.299 * 255 is 76, or 4c.
    EXPECT_EQ(Shown(), "ff4c4c4c ff4c4c4c");
    texture_->SetPicture(Plain(kWhite));
    EXPECT_EQ(Shown(), "ffffffff ffffffff") << "the effect must apply to the new picture";
    adjust.invColorIntensity = 1;
    EXPECT_EQ(Shown(), "ff000000 ff000000");
    adjust.SetEnabled(false);
    EXPECT_EQ(Shown(), "ffffffff ffffffff");
}

TEST_F(RecoloringTest, EffectsCanBeCombined) {
    Image half(2, 1, Image::ToPixel(kWhite));
    half.Set(1, 0, kBlack);
    const PictureRef left = Picture::Make(half);
    // A third of the colour circle turns red into green. The pattern's blue covers the white left
    // half of the mask, and turning the mask by 180 degrees swaps the halves.
    Add<UberUnlitUIColorAdjust>().HSVShift = {1.0f / 3, 1, 1};
    auto& pattern = Add<UberUnlitUIPattern>();
    pattern.patternTexture = Plain({0, 0, 1, 1});
    pattern.mask = left;
    EXPECT_EQ(Shown(), "ff0000ff ff00ff00");
    pattern.patternMaskAngle = 180;
    EXPECT_EQ(Shown(), "ff00ff00 ff0000ff");
    auto& mask = Add<UberUnlitUIAlphaMask>();
    mask.mask = left;
    mask.alphaMaskThreshold = 0.5f;
    // The mask's black right half is below the threshold, so that corner becomes fully
    // transparent.
    EXPECT_EQ(Shown(), "ff00ff00 00000000");
}

TEST_F(RecoloringTest, TheBacklightEffectBrightensAPicture) {
    texture_->SetPicture(Plain({0.2f, 0.4f, 0, 1}));
    auto& light = Add<BacklightShaderHelper>();
    light.intensity = 1;
    light.colorTint = {1, 1, 0, 1};
    // Full tint at intensity 1 doubles red and green: 0.2 becomes 0.4 (66) and 0.4 becomes 0.8
    // (cc).
    EXPECT_EQ(Shown(), "ff66cc00 ff66cc00");
    EXPECT_EQ(texture_->GetColor(), light.colorTint);
}

}  // namespace
