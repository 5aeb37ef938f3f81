/*
 * Shows the state of automatic play and of other modes with sprites that pulse in brightness.
 * NAutoPlayDialog shares its TextProgress with the story handler: a press moves the speed on,
 * tells the handler and then changes the picture. SwitchedIndicator is just switched on and off,
 * and serves as the base for the backward and skip indicators.
 */
#include "story/engine/views/indicators.h"

#include "platform/scene/component_types.h"
#include "story/engine/loop/story_handler.h"

namespace ScriptEngine {

void Pulse::Apply(Sprite& sprite) {
    // The brightness swings between 0.5 and 1: 0.75 at frame 0, 1 at frame 90 and 0.5 at frame
    // 270. It moves on per call, not by time.
    const float light = 0.75f + 0.25f * std::sin(glm::radians(static_cast<float>(frame_)));
    sprite.SetColor({light, light, light, 1});
    frame_ = (frame_ + step_) % FRAME_LIMIT;
}

void NAutoPlayDialog::OnCreate() {
    // Either may be null, so later uses check for it.
    spriteSpeed_ = Host().First<Sprite>();
    button_ = Host().First<Button>();
    Hide();
}

void NAutoPlayDialog::OnUpdate() {
    if (spriteSpeed_) pulse_.Apply(*spriteSpeed_);
}

void NAutoPlayDialog::Show(std::shared_ptr<TextProgress> option) {
    if (!option) return Hide();
    option_ = std::move(option);
    SelectSpeedImage();
}

void NAutoPlayDialog::Hide() { Host().SetShown(false); }

void NAutoPlayDialog::SelectSpeedImage() {
    Host().SetShown(true);
    switch (option_->CurrentSpeed) {
        case TextSpeed::AUTO_LOW:
            return SetSpriteName("autoplay_1");
        case TextSpeed::AUTO_NORMAL:
            return SetSpriteName("autoplay_2");
        case TextSpeed::AUTO_HIGH:
            return SetSpriteName("autoplay_3");
        // Other speeds keep the picture that was set before.
        default:
            return;
    }
}

void NAutoPlayDialog::SetSpriteName(const std::string& name) {
    if (spriteSpeed_) spriteSpeed_->SetPictureName(name);
    if (!button_) return;
    // The button has a picture for each state, so all three are set, or the old speed would
    // reappear on hover or press.
    for (const ButtonState state : {ButtonState::Normal, ButtonState::Hover, ButtonState::Pressed})
        button_->SetSprite(state, name);
}

void NAutoPlayDialog::OnPressSpeed() {
    auto* handler = StoryHandler::Singleton();
    if (!option_ || !handler) return;
    // Changed before the handler is told, so that it receives the new speed.
    option_->ChangeNextAuto();
    handler->OnReceiveTextProgress(option_);
    SelectSpeedImage();
}

void SwitchedIndicator::Show(bool enable) { WidgetObject->SetShown(enable); }

void SwitchedIndicator::OnUpdate() {
    // The pulse rests while the indicator is hidden, and goes on from the same brightness.
    if (WidgetBackground && WidgetObject->IsActive()) pulse_.Apply(*WidgetBackground);
}

static const auto autoPlay = ComponentType<NAutoPlayDialog>("ScriptEngine.NAutoPlayDialog")
                                 .Method("OnPressSpeed", &NAutoPlayDialog::OnPressSpeed);
static const auto indicator = ComponentType<SwitchedIndicator>("ScriptEngine.SwitchedIndicator")
                                  .Field("WidgetObject", &SwitchedIndicator::WidgetObject)
                                  .Field("WidgetBackground", &SwitchedIndicator::WidgetBackground);
static const auto backward =
    ComponentType<NBackwardDialog>("ScriptEngine.NBackwardDialog").BasedOn<SwitchedIndicator>();
static const auto skip = ComponentType<NSkipDialog>("ScriptEngine.NSkipDialog").BasedOn<SwitchedIndicator>();

}  // namespace ScriptEngine
