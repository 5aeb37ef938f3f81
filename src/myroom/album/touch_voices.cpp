/*
 * Turns the children of its object into places that speak when touched. SetVoices shows the places
 * that have a voice and gives each its tap action; a tap starts LoadAndSpeak, which fetches the
 * clip and hands it to Speak. Loading and speaking have separate tasks, so that a new clip can
 * load while the old one still plays.
 */
#include "myroom/album/touch_voices.h"

#include "platform/scene/component_types.h"
#include "platform/sound/audio_source.h"
#include "platform/ui/ui.h"
#include "shell/calls/server_sounds.h"
#include "shell/widgets/fill.h"
#include "story/engine/site/play_setting.h"

void TouchVoices::SetVoices(const std::vector<TouchVoiceInfoDto>& voices) {
    StopVoice();
    // Places of the previous picture would otherwise stay visible.
    for (Object* place : Host().Children()) place->SetShown(false);
    for (const TouchVoiceInfoDto& voice : voices) {
        Object* place = Host().Child("TouchVoiceButton" + voice.touchPosition);
        auto* button = place ? place->Get<Button>() : nullptr;
        if (!button) continue;  // the server may name a place that only newer layouts have
        place->SetShown(true);
        // The voice is captured as a copy, since the caller's list may be gone when the reader
        // taps.
        button->tap.Set([this, voice] {
            // After two quick taps only the second voice loads, so the first can't interrupt it
            // later.
            Stop(loadTask_);
            loadTask_ = Start(LoadAndSpeak(voice.voiceFileName, voice.displayComment));
        });
    }
}

void TouchVoices::StopVoice() {
    Stop(loadTask_);
    Stop(speakTask_);
    // Speak adds the AudioSource if it is missing, so there may be none yet.
    if (auto* source = Get<AudioSource>()) source->Stop();
    balloon->SetShown(false);
}

// The previous voice continues while the new one loads. If the loading fails, nothing changes.
Task<> TouchVoices::LoadAndSpeak(std::string file, std::string words) {
    const auto clip = co_await ServerSounds::Load(file, ServerSounds::SoundKind::TouchVoice);
    if (!clip) co_return;
    // The old task would otherwise hide the new balloon: if a voice of 5 seconds is interrupted
    // after 3, its wait ends 2 seconds later.
    Stop(speakTask_);
    speakTask_ = Start(Speak(clip, words));
}

Task<> TouchVoices::Speak(std::shared_ptr<AudioClip> clip, std::string words) {
    auto* source = GetOrAdd<AudioSource>();
    source->SetClip(clip);
    source->SetVolume(ScriptEngine::PlaySetting::Load()->VoiceVolume);
    source->Play();
    SetText(*balloon, "Label", words);
    balloon->SetShown(true);
    co_await Seconds{clip->Length()};
    balloon->SetShown(false);
}

static const auto type = ComponentType<TouchVoices>("TouchVoices").Field("balloon", &TouchVoices::balloon);
