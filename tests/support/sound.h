// For tests of sound. They have no sound device, and listen to the mixed output instead.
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

    // Writes a WAV file with one constant tone to the test's folder. `peak` is its loudness.
    std::filesystem::path WriteTone(const std::string& name, float hertz, float seconds, float peak = 0.5f);

    // Loads the file immediately. Null if it can't be played.
    static std::shared_ptr<AudioClip> Read(const std::filesystem::path& file);

    // The samples since the last call, left and right in turn.
    std::vector<float> TakeSamples() { return std::exchange(heard_, {}); }
    // Loudness of a tone in these samples, as the peak of its wave.
    static float Loudness(std::span<const float> samples, float hertz);
    static float Peak(std::span<const float> samples);
    // The largest difference between neighbouring samples. A click has a large one.
    static float LargestStep(std::span<const float> samples);

    TemporaryFolder folder_;

private:
    std::vector<float> heard_;
};
