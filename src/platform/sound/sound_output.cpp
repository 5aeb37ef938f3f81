#include "platform/sound/sound_output.h"

#include <SDL.h>

#include "platform/log.h"
#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "platform/scene/object.h"
#include "platform/sound/audio_decoder.h"
#include "platform/sound/mixer.h"

namespace {

constexpr int kDevicePairs = 1024;          // sample pairs mixed at a time: about 21 ms
constexpr int kFadeTimeout = 100;           // milliseconds to wait for the fade-out
constexpr double kSilenceBeforeClose = 10;  // seconds of silence before the device is closed
constexpr double kRetryDelay = 5;           // seconds to wait after no device was found

struct Output {
    Mixer mixer;
    SDL_AudioDeviceID device = 0;
    SoundOutput::Listener listener;
};

Output& GetOutput() {
    static auto& output = *new Output;  // the device's thread may outlive other static objects
    return output;
}

void MixForDevice(void*, Uint8* bytes, int size) {
    GetOutput().mixer.Mix({reinterpret_cast<float*>(bytes), static_cast<std::size_t>(size) / sizeof(float)});
}

// Updates the mixer in every frame, as long as the app runs.
class SoundStep final : public Component {
protected:
    void OnCreate() override { Host().SurviveScenes(); }
    void OnLateUpdate() override {
        Output& output = GetOutput();
        output.mixer.CompleteFrame();
        if (output.device) {
            FollowSilence(output);
        } else if (output.listener || !output.mixer.IsIdle()) {
            MixFrame(output);
        }
    }
    void OnPause(bool paused) override { paused ? PauseDevice() : GetOutput().mixer.SetPaused(false); }
    void OnDestroy() override {
        PauseDevice();
        GetOutput().mixer.Clear();
    }

private:
    // Fades all sounds out, then pauses the device.
    static void PauseDevice() {
        Output& output = GetOutput();
        output.mixer.SetPaused(true);
        for (int waited = 0; IsHeard(output) && waited < kFadeTimeout; ++waited) SDL_Delay(1);
        if (output.device) SDL_PauseAudioDevice(output.device, 1);
    }
    static bool IsHeard(const Output& output) {
        return SDL_GetAudioDeviceStatus(output.device) == SDL_AUDIO_PLAYING && !output.mixer.IsSilent();
    }
    // Pauses the device during silence. Closes it after a while, because even a paused device keeps its
    // thread busy.
    void FollowSilence(Output& output) {
        const bool silent = output.mixer.IsIdle();
        SDL_PauseAudioDevice(output.device, silent);
        if (!silent) lastSound_ = Clock::Now();
        if (Clock::Now() - lastSound_ >= kSilenceBeforeClose) SoundOutput::CloseDevice();
    }
    void MixFrame(Output& output) {
        unmixedPairs_ += static_cast<double>(Clock::Delta()) * Sound::kSampleRate;
        const double pairs = std::floor(unmixedPairs_ + 0.001);  // so that 1600 pairs don't become 1599
        unmixedPairs_ -= pairs;
        samples_.resize(2 * static_cast<std::size_t>(pairs));
        output.mixer.Mix(samples_);
        if (output.listener) output.listener(samples_);
    }

    std::vector<float> samples_;
    double unmixedPairs_ = 0;
    double lastSound_ = Clock::Now();
};

RunState<Ref<SoundStep>> step;
// The time from which a new sound may open a device: infinite until AllowDevice is called, and a few seconds
// later after each failure.
RunState<double> opensAt(std::numeric_limits<double>::infinity());

}  // namespace

namespace SoundOutput {

void AllowDevice() { opensAt = 0; }

bool OpenDevice() {
    CloseDevice();
    Output& output = GetOutput();
    SDL_AudioSpec wanted{};
    wanted.freq = Sound::kSampleRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = kDevicePairs;
    wanted.callback = MixForDevice;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
        output.device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (output.device) return true;
    Log::Info("No sound device: {}", SDL_GetError());
    opensAt = Clock::Now() + kRetryDelay;
    return false;
}

// Also disconnects from the sound server, because another one may be running when the next device is opened.
void CloseDevice() {
    GetOutput().device = 0;
    if (SDL_WasInit(SDL_INIT_AUDIO) != 0) SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void ReplaceLostDevice() {
    const SDL_AudioDeviceID device = GetOutput().device;
    if (device && SDL_GetAudioDeviceStatus(device) == SDL_AUDIO_STOPPED) OpenDevice();
}

void SetListener(Listener listener) { GetOutput().listener = std::move(listener); }

std::shared_ptr<Voice> Play(std::shared_ptr<const AudioClip> clip) {
    if (!*step) step = Object::Create("Sound")->Add<SoundStep>();
    if (!GetOutput().device && Clock::Now() >= opensAt) OpenDevice();
    return GetOutput().mixer.Play(std::move(clip));
}

void PauseOthers(bool pause) { GetOutput().mixer.PauseOthers(pause); }

}  // namespace SoundOutput
