// The transitions that cover the whole stage: shutters, fades and eyelids.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/texture.h"
#include "story/model/units/enumerations.h"

namespace ScriptEngine {

class BlindEffect : public Component, public SceneSingleton<BlindEffect> {
public:
    static constexpr float STEP_WAIT = 0.2f;  // seconds of stillness before and after a motion

    // Begins a transition, unless one is running. Its last look stays until the next one or Off.
    void On(CameraEffectType effect);
    void Off();
    // While a transition runs, the reader can't go on.
    bool IsActive() const { return acting_.IsRunning(); }
    // What lies over the stage as a whole just now, for the bands beside it: half-closed eyes are a half.
    ::Color Cover() const;

    Ref<Texture> TextureL, TextureR;
    PictureRef WinkImage;

protected:
    void OnCreate() override;

private:
    // A look of one of the two pictures. Places are in widths and heights of the stage.
    struct Shape {
        Vec2 Position{0};
        ::Color Color = kWhite;
    };
    // The looks that it goes through, at even distances in time.
    struct ShapeMotion {
        Ref<Texture> Target;
        std::vector<Shape> Shapes;

        Shape Lerp(float t) const;
    };

    void BeginPair(const PictureRef& picture, const std::vector<Vec2>& left, float span);
    void BeginFade(const ::Color& color, float fromAlpha, float toAlpha);
    void SetTexture(Texture* widget, const PictureRef& picture, float angle) const;
    void AssignShapes(const std::vector<ShapeMotion>& motions, float t) const;
    Task<> ActingShapes(std::vector<ShapeMotion> motions, float span);

    PictureRef shutterImage_, maskImage_;
    Vec2 background_{0};  // the size of the stage
    TaskHandle acting_;
};

}  // namespace ScriptEngine
