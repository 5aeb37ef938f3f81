/*
 * Covers the stage with two textures and moves or colours them over time. On turns each effect
 * into a list of states for the halves, through MoveHalves or BeginFade, and starts ActingShapes,
 * which applies the interpolated states frame by frame. Positions stay in shares of the stage
 * until AssignShapes multiplies them by background_. On ignores a new effect while acting_ runs;
 * afterwards the last state remains on the textures, where AverageColor reads it.
 */
#include "story/engine/stage/blind_effect.h"

#include "story/engine/site/site_config.h"
#include "story/engine/stage/frame_time.h"
#include "story/engine/stage/stage_geometry.h"

namespace ScriptEngine {
namespace {

constexpr int SHUTTER_SIZE = 256;
// Height of a black slat with the gap next to it, in rows of pixels. The slats of the other half close the
// gaps.
constexpr int BAND = 16;
// The rows 9 to 14 of each band stay open. The other half is rotated by 180 degrees, which turns
// row 9 into 6 and row 14 into 1, so its gaps are at 1 to 6 and its slats cover these. This needs
// a SHUTTER_SIZE that is a multiple of BAND.
constexpr int GAP_FIRST = 9, GAP_LAST = 14;

PictureRef MakeShutter() {
    ::Image image(SHUTTER_SIZE, SHUTTER_SIZE);
    for (int row = 0; row < SHUTTER_SIZE; ++row) {
        const int inBand = row % BAND;
        if (inBand >= GAP_FIRST && inBand <= GAP_LAST) continue;
        std::fill_n(image.Row(SHUTTER_SIZE - 1 - row), SHUTTER_SIZE, ::Image::ToPixel(kBlack));
    }
    return Picture::Make(std::move(image));
}

Task<> WaitStep() {
    for (float pass = DeltaTime(); pass < BlindEffect::STEP_WAIT; pass += DeltaTime()) co_await NextFrame{};
}

}  // namespace

void BlindEffect::OnCreate() {
    shutterImage_ = MakeShutter();
    // A white pixel takes on the colour of its widget. AverageColor also recognises a fade by this
    // picture, so it mustn't be used for moving halves.
    maskImage_ = Picture::Make(::Image(1, 1, ::Image::ToPixel(kWhite)));
    Off();
}

void BlindEffect::On(CameraEffectType effect) {
    if (IsActive()) return;
    // SetTexture and AssignShapes use this size, so it has to be set before a transition starts.
    background_ = StageSize();
    const Site::EffectConfig& spans = Site::EffectConfig::Instance();
    switch (effect) {
        case CameraEffectType::SHUTTER_IN:
            return MoveHalves(shutterImage_, {{0, 0}, {-1, 0}}, spans.ShutterSpan);
        case CameraEffectType::SHUTTER_OUT:
            return MoveHalves(shutterImage_, {{-1, 0}, {0, 0}}, spans.ShutterSpan);
        case CameraEffectType::WINK_IN:
            return MoveHalves(WinkImage, {{0, 0}, {0, -1}}, spans.WinkSpan);
        case CameraEffectType::WINK_IN_SLOWLY:
            return MoveHalves(WinkImage, {{0, 0}, {0, -0.3f}, {0, -0.2f}, {0, -0.4f}, {0, -1}},
                              spans.WinkSlowlySpan);
        case CameraEffectType::WINK_OUT:
            return MoveHalves(WinkImage, {{0, -1}, {0, 0}}, spans.WinkSpan);
        case CameraEffectType::FADE_IN:
            return BeginFade(kBlack, 1, 0);
        case CameraEffectType::FADE_OUT:
            return BeginFade(kBlack, 0, 1);
        case CameraEffectType::WHITE_IN:
            return BeginFade(kWhite, 1, 0);
        case CameraEffectType::WHITE_OUT:
            return BeginFade(kWhite, 0, 1);
        default:
            return;
    }
}

void BlindEffect::Off() {
    // The task has to end first, or its next frame would colour the hidden halves again.
    acting_.Stop();
    SetTexture(TextureL.Get(), nullptr, 0);
    SetTexture(TextureR.Get(), nullptr, 0);
}

::Color BlindEffect::AverageColor() const {
    if (!TextureL || !TextureL->GetPicture()) return kBlack.WithAlpha(0);
    if (TextureL->GetPicture() == maskImage_) return TextureL->GetColor();
    // A half at (-0.25, 0) has uncovered a quarter of the way, which gives black with alpha 0.75.
    // After a whole width or height the result is transparent.
    const Vec2 way = glm::abs(Vec2(TextureL->Host().Position()) / background_);
    return kBlack.WithAlpha(1 - std::min(1.0f, way.x + way.y));
}

// The right half is the same picture, rotated by 180 degrees.
void BlindEffect::MoveHalves(const PictureRef& picture, const std::vector<Vec2>& left, float span) {
    SetTexture(TextureL.Get(), picture, 0);
    SetTexture(TextureR.Get(), picture, 180);
    ShapeMotion motionL{TextureL, {}}, motionR{TextureR, {}};
    for (const Vec2& position : left) {
        motionL.Shapes.push_back({position});
        motionR.Shapes.push_back({-position});
    }
    acting_ = Start(ActingShapes({motionL, motionR}, span));
}

void BlindEffect::BeginFade(const ::Color& color, float fromAlpha, float toAlpha) {
    SetTexture(TextureL.Get(), maskImage_, 0);
    SetTexture(TextureR.Get(), nullptr, 0);
    const std::vector<Shape> shapes{{Vec2(0), color.WithAlpha(fromAlpha)},
                                    {Vec2(0), color.WithAlpha(toAlpha)}};
    acting_ = Start(ActingShapes({{TextureL, shapes}}, Site::EffectConfig::Instance().FadeSpan));
}

void BlindEffect::SetTexture(Texture* widget, const PictureRef& picture, float angle) const {
    if (!widget) return;
    widget->SetPicture(picture);
    widget->SetSize(glm::trunc(background_));
    widget->Host().SetRotation({0, 0, angle});
    if (!picture) widget->SetAlpha(0);
}

void BlindEffect::AssignShapes(const std::vector<ShapeMotion>& motions, float t) const {
    for (const ShapeMotion& motion : motions) {
        if (!motion.Target) continue;
        const Shape shape = motion.Lerp(t);
        const Vec2 place = shape.Position * background_;
        // This also brings back the alpha that SetTexture took from a hidden half, because a shape
        // is opaque white unless a fade gives it a colour.
        motion.Target->SetColor(shape.Color);
        motion.Target->Host().SetPosition(place.x, place.y);
    }
}

BlindEffect::Shape BlindEffect::ShapeMotion::Lerp(float t) const {
    if (t <= 0) return Shapes.front();
    if (t >= 1) return Shapes.back();
    // The five positions of WINK_IN_SLOWLY make four segments, so t = 0.5 becomes 2, which is the
    // third position, -0.2. The cases above keep index + 1 inside the list.
    const std::size_t segments = Shapes.size() - 1;
    const auto [index, share] = FindWayPoint(t * static_cast<float>(segments), segments);
    const Shape &from = Shapes[index], &to = Shapes[index + 1];
    return {glm::mix(from.Position, to.Position, share), Mix(from.Color, to.Color, share)};
}

// Takes the motions by value, because the task goes on after MoveHalves or BeginFade has returned.
// The waits at both ends belong to the task, so IsActive stays true during them.
Task<> BlindEffect::ActingShapes(std::vector<ShapeMotion> motions, float span) {
    AssignShapes(motions, 0);
    co_await NextFrame{};
    co_await WaitStep();
    for (float pass = 0; pass < span; pass += DeltaTime()) {
        AssignShapes(motions, pass / span);
        co_await NextFrame{};
    }
    // The loop ends before it reaches t = 1, so the final state is set here. With a span of 0 the
    // loop is skipped and nothing is divided by 0.
    AssignShapes(motions, 1);
    co_await NextFrame{};
    co_await WaitStep();
}

}  // namespace ScriptEngine
