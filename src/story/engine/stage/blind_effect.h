// Transitions that cover the whole stage: shutters, fades and closing eyelids.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/texture.h"
#include "story/model/units/enumerations.h"

namespace ScriptEngine {

class BlindEffect : public Component, public SceneSingleton<BlindEffect> {
public:
    static constexpr float STEP_WAIT = 0.2f;  // seconds to wait before and after a transition

    // Starts a transition, unless one is running. Its last frame stays until the next transition or Off.
    void On(CameraEffectType effect);
    void Off();  // removes the transition's last frame
    // Whether a transition is running. The story waits for it.
    bool IsActive() const { return acting_.IsRunning(); }
    // The average colour over the stage, for the areas beside it: half-closed eyelids give a half transparent
    // black.
    ::Color AverageColor() const;

    Ref<Texture> TextureL, TextureR;  // the two halves that cover the stage
    PictureRef WinkImage;             // an eyelid, for the transitions named WINK

protected:
    void OnCreate() override;

private:
    // Positions are in widths and heights of the stage.
    struct Shape {
        Vec2 Position{0};
        ::Color Color = kWhite;
    };
    // How TextureL or TextureR moves: its states at equal intervals, the first at t = 0, the last at t = 1.
    struct ShapeMotion {
        Ref<Texture> Target;
        std::vector<Shape> Shapes;

        Shape Lerp(float t) const;
    };

    // `left` has the positions of the left half; the right half mirrors them. `span` is in seconds.
    void MoveHalves(const PictureRef& picture, const std::vector<Vec2>& left, float span);
    void BeginFade(const ::Color& color, float fromAlpha, float toAlpha);
    // Hides the widget if `picture` is null.
    void SetTexture(Texture* widget, const PictureRef& picture, float angle) const;
    void AssignShapes(const std::vector<ShapeMotion>& motions, float t) const;
    Task<> ActingShapes(std::vector<ShapeMotion> motions, float span);

    PictureRef shutterImage_, maskImage_;  // the slats of a shutter, and one white pixel for fades
    Vec2 background_{0};                   // the size of the stage
    TaskHandle acting_;
};

}  // namespace ScriptEngine
