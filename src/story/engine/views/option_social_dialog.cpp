#include "story/engine/views/option_social_dialog.h"

#include "platform/scene/types.h"

namespace ScriptEngine {

void NOptionSocialDialog::Show(const PlaySetting& setting) {
    Host().SetPosition(Vec3(0));
    Option_ = setting.Clone();
    SliderTexboxTransparency->SetValue(Option_->BackBoardColor.alpha);
    SliderBgmVolume->SetValue(Option_->BgmVolume);
    SliderSeVolume->SetValue(Option_->SeVolume);
    SliderVoiceVolume->SetValue(Option_->VoiceVolume);
    Host().SetShown(true);
    EnableVibration(Option_->EnableVibrate);
}

void NOptionSocialDialog::OnSliderChange() {
    if (!Option_) return;
    Option_->BackBoardColor = kWhite.WithAlpha(SliderTexboxTransparency->Value());
    Option_->BgmVolume = SliderBgmVolume->Value();
    Option_->SeVolume = SliderSeVolume->Value();
    Option_->VoiceVolume = SliderVoiceVolume->Value();
    Send();
}

void NOptionSocialDialog::Hide() {
    if (Option_) Option_->Save();
    Host().SetShown(false);
}

static const auto type =
    ComponentType<NOptionSocialDialog>("ScriptEngine.NOptionSocialDialog")
        .BasedOn<PlayOptions>()
        .Field("SliderTexboxTransparency", &NOptionSocialDialog::SliderTexboxTransparency)
        .Field("SliderBgmVolume", &NOptionSocialDialog::SliderBgmVolume)
        .Field("SliderSeVolume", &NOptionSocialDialog::SliderSeVolume)
        .Field("SliderVoiceVolume", &NOptionSocialDialog::SliderVoiceVolume)
        .Method("OnPressClose", &NOptionSocialDialog::OnPressClose)
        .Method("OnSliderChange", &NOptionSocialDialog::OnSliderChange);

}  // namespace ScriptEngine
