// For tests of what can be heard: they have no sound device and listen to the mixed output instead.
#pragma once

#include "platform/sound/audio_clip.h"
#include "platform/sound/audio_decoder.h"
#include "platform/sound/sound_output.h"
#include "tests/support/files.h"
#include "tests/support/run.h"

class SoundRun : public virtual Run {
protected:
    SoundRun() {
        SoundOutput::SetListener([this](std::span<const float> samples) {
            heard_.insert(heard_.end(), samples.begin(), samples.end());
        });
    }
    ~SoundRun() override { SoundOutput::SetListener(nullptr); }

    // A WAV file with one even tone, as loud as `peak`, in the test's folder.
    std::filesystem::path WriteTone(const std::string& name, float hertz, float seconds, float peak = 0.5f);

    // Loaded here and now. Nothing where it can't be played.
    static std::shared_ptr<AudioClip> Read(const std::filesystem::path& file);

    // What was heard since the last call, left and right in turn.
    std::vector<float> Take() { return std::exchange(heard_, {}); }
    // How loud a tone is in a part of it, as the peak of its wave.
    static float Loudness(std::span<const float> samples, float hertz);
    static float Peak(std::span<const float> samples);
    // The largest step between neighbouring samples: a click is a large one.
    static float LargestStep(std::span<const float> samples);

    TemporaryFolder folder_;

private:
    std::vector<float> heard_;
};
