/*
 * Flashes by switching the alpha of one white pixel that is stretched over the stage. step_ goes
 * from Off to On and Done, and OnUpdate counts frames, not seconds, while it is On. Off leads back
 * to the start.
 */
#include "story/engine/stage/flash_effect.h"

#include "story/engine/stage/stage_geometry.h"

namespace ScriptEngine {

void FlashEffect::OnStart() {
    if (!TextureObject) return;
    TextureObject->SetPicture(Picture::Make(::Image(1, 1, ::Image::ToPixel(kWhite))));
    // If On was called before OnStart, the area has to stay visible.
    if (step_ == StepCode::Off) Off();
}

void FlashEffect::On() {
    if (!TextureObject) return;
    TextureObject->Host().SetShown(true);
    if (step_ != StepCode::Off) return;
    TextureObject->SetSize(glm::trunc(StageSize()));
    EnableImage(false);
    step_ = StepCode::On;
    stepCount_ = 0;
}

void FlashEffect::Off() {
    step_ = StepCode::Off;
    if (TextureObject) TextureObject->Host().SetShown(false);
}

void FlashEffect::Done() {
    step_ = StepCode::Done;
    EnableImage(false);
}

void FlashEffect::EnableImage(bool shown) const {
    if (TextureObject) TextureObject->SetColor(kWhite.WithAlpha(shown ? 1 : 0));
}

void FlashEffect::OnUpdate() {
    if (step_ != StepCode::On) return;
    // Of the frames 0 to 11, the frames 2, 6 and 10 are white, so each flash lasts one frame.
    EnableImage(stepCount_ % 4 == 2);
    if (++stepCount_ == STEP_MAX) Done();
}

}  // namespace ScriptEngine
