// The transitions that cover the whole stage: shutters, fades and eyelids.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/texture.h"
#include "story/model/units/enumerations.h"

namespace ScriptEngine {

class BlindEffect : public Component, public SceneSingleton<BlindEffect> {
public:
    static constexpr float STEP_WAIT = 0.2f;         // seconds of stillness before and after a motion
    static constexpr float DELTA_TIME_LIMIT = 0.1f;  // that a long frame counts for

    // A look of one of the two pictures. Places are in widths and heights of the stage.
    struct Shape {
        Vec2 Position{0};
        ::Color Color = kWhite;
    };
    struct ShapeMotion {
        Ref<Texture> Target;
        std::vector<Shape> Shapes;  // at least two, at even distances in time

        Shape Lerp(float t) const;
    };

    // Begins a transition, unless one is running. Its last look stays until the next one or Off.
    void On(CameraEffectType effect);
    void Off();
    // While a transition runs; the reader can't go on then. (A component's own meaning is another.)
    bool IsActive() const { return _Acting.IsRunning(); }

    Ref<Texture> TextureL, TextureR;
    PictureRef WinkImage;

protected:
    void OnStart() override;

private:
    void Begin(const PictureRef& picture, std::vector<Shape> left, float span, CameraEffectType effect);
    void BeginPair(const PictureRef& picture, std::vector<Shape> left, float span, CameraEffectType effect);
    void BeginFade(const ::Color& color, bool in);
    void SetTexture(Texture* widget, const PictureRef& picture) const;
    void AssignShape(const ShapeMotion& motion, float t) const;
    void AssignShapes(const std::vector<ShapeMotion>& motions, float t) const;
    Task<> ActingShapes(std::vector<ShapeMotion> motions, float span);

    PictureRef ShutterImage, MaskImage;
    Rect _Background;
    CameraEffectType _Effect = CameraEffectType::NONE;
    TaskHandle _Acting;
};

}  // namespace ScriptEngine
