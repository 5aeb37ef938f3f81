#include "story/engine/stage/flash_effect.h"

#include "story/engine/stage/places.h"

namespace ScriptEngine {

void FlashEffect::OnStart() {
    if (!TextureObject) return;
    TextureObject->SetPicture(Picture::Make(::Image(1, 1, ::Image::ToPixel(kWhite))));
    if (_Step == StepCode::Off) Off();
}

void FlashEffect::On() {
    if (!TextureObject) return;
    TextureObject->Host().SetShown(true);
    if (_Step != StepCode::Off) return;
    TextureObject->SetSize(glm::trunc(StageSize()));
    EnableImage(false);
    _Step = StepCode::On;
    _StepCount = 0;
}

void FlashEffect::Off() {
    _Step = StepCode::Off;
    if (TextureObject) TextureObject->Host().SetShown(false);
}

void FlashEffect::Done() {
    _Step = StepCode::Done;
    EnableImage(false);
}

void FlashEffect::EnableImage(bool shown) const {
    if (TextureObject) TextureObject->SetColor(kWhite.WithAlpha(shown ? 1 : 0));
}

void FlashEffect::OnUpdate() {
    if (_Step != StepCode::On) return;
    EnableImage(_StepCount % 4 == 2);
    if (++_StepCount == STEP_MAX) Done();
}

}  // namespace ScriptEngine
