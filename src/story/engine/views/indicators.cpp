#include "story/engine/views/indicators.h"

#include "platform/scene/types.h"
#include "story/engine/loop/story_handler.h"

namespace ScriptEngine {

void Pulse::Apply(Sprite& sprite) {
    const float light = 0.75f + 0.25f * std::sin(glm::radians(static_cast<float>(Frame_)));
    sprite.SetColor({light, light, light, 1});
    Frame_ = (Frame_ + step_) % FRAME_LIMIT;
}

void NAutoPlayDialog::OnCreate() {
    SpriteSpeed_ = Host().First<Sprite>();
    Button_ = Host().First<Button>();
    Hide();
}

void NAutoPlayDialog::OnUpdate() {
    if (SpriteSpeed_) pulse_.Apply(*SpriteSpeed_);
}

void NAutoPlayDialog::Show(std::shared_ptr<TextProgress> option) {
    if (!option) return Hide();
    Option_ = std::move(option);
    SelectSpeedImage();
}

void NAutoPlayDialog::Hide() { Host().SetShown(false); }

void NAutoPlayDialog::SelectSpeedImage() {
    Host().SetShown(true);
    switch (Option_->CurrentSpeed) {
        case TextSpeed::AUTO_LOW:
            return SetSpriteName("autoplay_1");
        case TextSpeed::AUTO_NORMAL:
            return SetSpriteName("autoplay_2");
        case TextSpeed::AUTO_HIGH:
            return SetSpriteName("autoplay_3");
        default:
            return;
    }
}

void NAutoPlayDialog::SetSpriteName(const std::string& name) {
    if (SpriteSpeed_) SpriteSpeed_->SetName(name);
    if (!Button_) return;
    for (const ButtonState state : {ButtonState::Normal, ButtonState::Hover, ButtonState::Pressed})
        Button_->SetSprite(state, name);
}

void NAutoPlayDialog::OnPressSpeed() {
    auto* handler = StoryHandler::Singleton();
    if (!Option_ || !handler) return;
    Option_->ChangeNextAuto();
    handler->OnReceiveTextProgress(Option_);
    SelectSpeedImage();
}

void SwitchedIndicator::Show(bool enable) { WidgetObject->SetShown(enable); }

void SwitchedIndicator::OnUpdate() {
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
