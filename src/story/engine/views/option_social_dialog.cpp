#include "story/engine/views/option_social_dialog.h"

#include "platform/scene/types.h"

namespace ScriptEngine {

void NOptionSocialDialog::Show(const PlaySetting& setting) {
    Host().SetPosition(Vec3(0));
    _Option = setting.Clone();
    SliderTexboxTransparency->SetValue(_Option->BackBoardColor.alpha);
    SliderBgmVolume->SetValue(_Option->BgmVolume);
    SliderSeVolume->SetValue(_Option->SeVolume);
    SliderVoiceVolume->SetValue(_Option->VoiceVolume);
    Host().SetShown(true);
    EnableVibration(_Option->EnableVibrate);
}

void NOptionSocialDialog::OnSliderChange() {
    if (!_Option) return;
    _Option->BackBoardColor = kWhite.WithAlpha(SliderTexboxTransparency->Value());
    _Option->BgmVolume = SliderBgmVolume->Value();
    _Option->SeVolume = SliderSeVolume->Value();
    _Option->VoiceVolume = SliderVoiceVolume->Value();
    Send();
}

void NOptionSocialDialog::Hide() {
    if (_Option) _Option->Save();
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
