/*
 * Makes tones with known pitch and peak, and measures the samples that come out of the mixer. A
 * test writes a tone, reads it as a clip, and passes what was heard to the measuring functions.
 * Those samples have left and right in turn, and Loudness measures the left ones only.
 */
#include "tests/support/sound.h"

#include <numbers>

#include "platform/files/files.h"

namespace {

constexpr float kTurn = 2 * std::numbers::pi_v<float>;

// The type decides how many bytes are written, so callers name it. Bytes go out in memory order,
// and WAV needs the lowest first.
template <class Number>
void Write(std::ofstream& file, Number number) {
    file.write(reinterpret_cast<const char*>(&number), sizeof number);
}

}  // namespace

std::filesystem::path SoundRun::WriteTone(const std::string& name, float hertz, float seconds, float peak) {
    const std::filesystem::path path = folder_.Path() / name;
    std::filesystem::create_directories(path.parent_path());
    std::ofstream file(path, std::ios::binary);
    const auto count = static_cast<std::uint32_t>(std::lround(seconds * Sound::kSampleRate));
    const std::uint32_t size = count * 2;
    file << "RIFF";
    // Counts the bytes after this field: 100 samples take 200 bytes, so it holds 236 in a file of
    // 244.
    Write<std::uint32_t>(file, 36 + size);
    file << "WAVEfmt ";
    Write<std::uint32_t>(file, 16);
    Write<std::uint16_t>(file, 1);  // uncompressed samples
    Write<std::uint16_t>(file, 1);  // one channel
    Write<std::uint32_t>(file, Sound::kSampleRate);
    Write<std::uint32_t>(file, Sound::kSampleRate * 2);
    Write<std::uint16_t>(file, 2);
    Write<std::uint16_t>(file, 16);
    file << "data";
    Write<std::uint32_t>(file, size);
    for (std::uint32_t i = 0; i < count; ++i) {
        const double turns = static_cast<double>(hertz) * i / Sound::kSampleRate;
        // Only the part of a turn goes into the float, so late samples stay exact: 440.25 turns
        // become 0.25, the top of the wave.
        const double wave = std::sin(kTurn * static_cast<float>(turns - std::floor(turns)));
        Write<std::int16_t>(file, static_cast<std::int16_t>(std::lround(32767 * peak * wave)));
    }
    return path;
}

std::shared_ptr<AudioClip> SoundRun::Read(const std::filesystem::path& file) {
    return AudioClip::Make(file.stem(), std::make_shared<const std::string>(Files::Read(file).value_or("")));
}

// Compares the samples with a cosine and a sine of this pitch, so the phase of the tone doesn't
// matter. A tone with peak 0.5 averages 0.25 over whole turns, and doubling restores 0.5. Needs at
// least one pair of samples.
float SoundRun::Loudness(std::span<const float> samples, float hertz) {
    double real = 0, imaginary = 0;
    const std::size_t pairs = samples.size() / 2;
    for (std::size_t i = 0; i < pairs; ++i) {
        const double angle = 2 * std::numbers::pi * hertz * static_cast<double>(i) / Sound::kSampleRate;
        real += samples[2 * i] * std::cos(angle);
        imaginary += samples[2 * i] * std::sin(angle);
    }
    return static_cast<float>(2 * std::hypot(real, imaginary) / static_cast<double>(pairs));
}

float SoundRun::Peak(std::span<const float> samples) {
    float peak = 0;
    for (const float sample : samples) peak = std::max(peak, std::abs(sample));
    return peak;
}

float SoundRun::LargestStep(std::span<const float> samples) {
    float step = 0;
    // Compares with the sample two places back, which is the same side's last one: 0, 0.9, 0.1,
    // 0.9 gives 0.1, not 0.9.
    for (std::size_t i = 2; i < samples.size(); ++i)
        step = std::max(step, std::abs(samples[i] - samples[i - 2]));
    return step;
}
