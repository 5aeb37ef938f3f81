/*
 * Edits a shared PlaySetting with sliders. Show copies the setting's values to the controls.
 * Volumes are written back and applied while a slider moves, but the transparency changes only the
 * sample until OnPressClose stores it. Hide then saves and applies what the setting holds.
 */
#include "reader/options/option_dialog.h"

#include "platform/scene/component_types.h"
#include "platform/ui/touches.h"
#include "story/engine/audio/audio_effect_player.h"

// The sample plays when the finger leaves the slider, so dragging doesn't set off a row of sounds.
void NOptionDialog::OnCreate() {
    // Play a sample effect at the new volume.
    SliderSeComponent->GetOrAdd<TouchArea>()->release.Add(this, [](const Touch&) {
        if (auto* sounds = ScriptEngine::AudioEffectPlayer::Singleton()) sounds->PlayOnSelect();
    });
    Hide();
}

void NOptionDialog::Show(std::shared_ptr<ScriptEngine::PlaySetting> setting) {
    DialogObject->SetPosition(DialogObject->Position().x, 0);
    option_ = std::move(setting);
    SliderBgmComponent->SetValue(option_->BgmVolume);
    SliderSeComponent->SetValue(option_->SeVolume);
    SliderComponent->SetValue(option_->BackBoardColor.alpha);
    SetTransparency(option_->BackBoardColor.alpha);
    DialogObject->SetShown(true);
    EnableVibration(option_->EnableVibrate);
}

// The value is the colour's alpha, so despite the name a higher one makes the sample more opaque.
void NOptionDialog::SetTransparency(float alpha) { PreviewComponent->SetColor(kWhite.WithAlpha(alpha)); }
void NOptionDialog::OnSliderChange() { SetTransparency(SliderComponent->Value()); }

void NOptionDialog::OnVolumeSliderChange() {
    if (!option_) return;
    option_->BgmVolume = SliderBgmComponent->Value();
    // One slider serves effects and voices. Moving the music slider also runs this line, so a
    // voice volume that differed from the effects is lost at the first change of either.
    option_->SeVolume = option_->VoiceVolume = SliderSeComponent->Value();
    ApplyToStory();
}

void NOptionDialog::OnPressClose() {
    // This has to come before Hide, which saves the setting. Calling Hide directly keeps the old
    // transparency. The stored colour is white whatever it was before; only its alpha comes from
    // the slider.
    if (option_) option_->BackBoardColor = kWhite.WithAlpha(SliderComponent->Value());
    Hide();
}

void NOptionDialog::OnPress(bool pressed) {
    if (pressed) OnPressClose();
}

void NOptionDialog::Hide() {
    // OnCreate calls Hide before Show has passed a setting, so there may be nothing to save.
    if (option_) {
        option_->Save();
        ApplyToStory();
    }
    DialogObject->SetShown(false);
}

static const auto type = ComponentType<NOptionDialog>("NOptionDialog")
                             .BasedOn<ScriptEngine::PlayOptions>()
                             .Field("DialogObject", &NOptionDialog::DialogObject)
                             .Field("SliderComponent", &NOptionDialog::SliderComponent)
                             .Field("SliderBgmComponent", &NOptionDialog::SliderBgmComponent)
                             .Field("SliderSeComponent", &NOptionDialog::SliderSeComponent)
                             .Field("PreviewComponent", &NOptionDialog::PreviewComponent)
                             .Method("OnSliderChange", &NOptionDialog::OnSliderChange)
                             .Method("OnVolumeSliderChange", &NOptionDialog::OnVolumeSliderChange)
                             .Method("OnPressClose", &NOptionDialog::OnPressClose)
                             .Method("OnPress", &NOptionDialog::OnPress);
