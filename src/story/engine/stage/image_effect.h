// One layer of pictures on the stage, such as the background or a character. Places the picture and runs its
// animations.
#pragma once

#include "platform/ui/texture.h"
#include "story/engine/stage/act_task.h"
#include "story/model/units/articles.h"
#include "story/model/units/placements.h"

namespace ScriptEngine {

class ImageEffect : public Component {
public:
    static constexpr float SHAKE_STEP_MAX = 60;  // frames that an ActShake takes
    static constexpr float MOVE_STEP_MAX = 90;   // frames that an ActMove takes
    static constexpr float FRAME_PER_SEC = 30;

    // Shows a picture; null clears the layer. If the picture is already shown, its animations continue.
    void Setup(const std::shared_ptr<ArticleImage>& image);
    // Whether the story must wait for an animation of this layer.
    bool IsActive() const { return integratedLife_ > 0; }
    void Clear();

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnLateUpdate() override { Host().SetPosition(currentPosition_); }
    void OnDisable() override { integratedLife_ = 0; }  // its tasks have ended too

private:
    using AssignVector4 = std::function<void(const glm::vec4&)>;

    Task<> SettingUp(std::shared_ptr<const ArticleImage> image);
    void Invoke(const std::shared_ptr<Unit>& unit);
    void FixImage(const ArticleImage& image, const ActFix& fix);
    void SetScale(Vec2 scale);  // as a share of the stage's size; see ActFix
    void ClearActs();
    // Calls `use` with every ActTask except `swapping_`.
    template <class Use>
    void ForEachMotion(Use use) {
        use(moving_);
        use(movingSequence_);
        use(movingBezier_);
        use(scalingSequence_);
        use(coloringSequence_);
        use(rotaingSequence_);
        use(shaking_);
    }
    void MoveDelta(Vec2 delta) { currentPosition_ = originPosition_ + Vec3(delta, 0); }

    Task<> Moving(std::shared_ptr<const ActMove> move);
    Task<> Shaking(std::shared_ptr<const ActShake> shake);
    Task<> Swapping(std::shared_ptr<const ActSwap> swap);
    Task<> MovingBezier(std::shared_ptr<const ActMoveBezier> bezier);
    Task<> AssigningSequence(std::shared_ptr<const ActSequence> sequence, AssignVector4 apply);

    Ref<Texture> textureObject_;
    PictureRef originTexture_;  // the main picture, also while swapping_ shows a second one
    // originPosition_ is the position in the script, currentPosition_ includes the animations.
    Vec3 originPosition_{0}, currentPosition_{0};
    std::shared_ptr<const ArticleImage> image_;
    TaskHandle settingUp_;
    float integratedLife_ = 0;  // remaining seconds of the animation that the story waits for

    ActTask<ActMove> moving_;
    ActTask<ActMoveSequence> movingSequence_;
    ActTask<ActMoveBezier> movingBezier_;
    ActTask<ActScaleSequence> scalingSequence_;
    ActTask<ActColorSequence> coloringSequence_;
    ActTask<ActRotationSequence> rotaingSequence_;
    ActTask<ActShake> shaking_;
    ActTask<ActSwap> swapping_;
};

}  // namespace ScriptEngine
