/*
 * Works on a copy of the reader's settings: Show() clones them and fills the sliders,
 * OnSliderChange() reads all sliders back and applies the copy to the story, and Hide() saves it.
 */
#include "story/engine/views/option_social_dialog.h"

#include "platform/scene/component_types.h"

namespace ScriptEngine {

void NOptionSocialDialog::Show(const PlaySetting& setting) {
    Host().SetPosition(Vec3(0));
    option_ = setting.Clone();
    SliderTexboxTransparency->SetValue(option_->BackBoardColor.alpha);
    SliderBgmVolume->SetValue(option_->BgmVolume);
    SliderSeVolume->SetValue(option_->SeVolume);
    SliderVoiceVolume->SetValue(option_->VoiceVolume);
    Host().SetShown(true);
    // The value in the copy stays the same. The call is needed to set which of the two vibration
    // buttons is enabled.
    EnableVibration(option_->EnableVibrate);
}

void NOptionSocialDialog::OnSliderChange() {
    if (!option_) return;
    // Only the alpha comes from the slider, and the colour becomes white: 0.5 gives white with
    // alpha 0.5.
    option_->BackBoardColor = kWhite.WithAlpha(SliderTexboxTransparency->Value());
    option_->BgmVolume = SliderBgmVolume->Value();
    option_->SeVolume = SliderSeVolume->Value();
    option_->VoiceVolume = SliderVoiceVolume->Value();
    ApplyToStory();
}

void NOptionSocialDialog::Hide() {
    // OnCreate() also calls Hide(), when there are no settings to save yet.
    if (option_) option_->Save();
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
