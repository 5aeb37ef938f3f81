/*
 * Renders drawings and music into films, and converts music on its own. WriteFilm turns each
 * drawing into a Shot, then makes one picture at a time: it mixes the shots that overlap at that
 * moment onto a black screen and adds the picture together with its stretch of music. Which shots
 * are visible follows from the time alone, while the music is read on from picture to picture. The
 * first step that fails ends the work with a Failure.
 */
#include "sample/packer/package/film.h"

#include "platform/draw/svg.h"
#include "platform/files/assets.h"
#include "platform/files/files.h"
#include "platform/sound/audio_decoder.h"
#include "sample/film/film_writer.h"

namespace StoryPacker {
namespace {

constexpr PixelSize kScreen{960, 540};
constexpr int kPicturesPerSecond = 24;
constexpr float kLarger = 1.14f;  // a drawing's size, as a multiple of the screen's size
constexpr float kFade = 0.6f;     // seconds that a drawing takes to fade in, and the music to fade out

// Mixes two channels at a time. Each has 16 bits of room, and as the shares add up to 256, its sum
// is at most 255 * 256 = 65280 and can't spill into its neighbour. With share 128, the channels 0
// and 255 give 32640 >> 8 = 127.
Image::Pixel Mix(Image::Pixel from, Image::Pixel to, std::uint32_t share) {  // `share` is from 0 to 256
    constexpr std::uint32_t kEven = 0xff00ff;
    const std::uint32_t low = ((from & kEven) * (256 - share) + (to & kEven) * share) >> 8;
    const std::uint32_t high = (from >> 8 & kEven) * (256 - share) + (to >> 8 & kEven) * share;
    return (low & kEven) | (high & ~kEven);
}

// A drawing that moves across the screen.
struct Shot {
    // Must be at least as large as the screen, because Show takes a part of the screen's size from
    // it.
    Image whole;
    bool goesLeft;

    // Draws the part that is visible after this share of the shot's time. `light` is its opacity.
    void Show(float share, float light, Image& screen) const {
        const float place = std::clamp(goesLeft ? 1 - share : share, 0.0f, 1.0f);
        // A drawing 1094 pixels wide has 134 to spare on a screen of 960, so `left` runs from 0 to
        // 134, or back if `goesLeft`.
        const int left = static_cast<int>(place * static_cast<float>(whole.width - screen.width));
        const int top = (whole.height - screen.height) / 2;
        const auto part = static_cast<std::uint32_t>(light * 256);
        for (int y = 0; y < screen.height; ++y) {
            const Image::Pixel* from = whole.Row(y + top) + left;
            Image::Pixel* to = screen.Row(y);
            for (int x = 0; x < screen.width; ++x) to[x] = Mix(to[x], from[x], part);
        }
    }
};

// Fades out the end of the music. Changes the volume with every pair of samples, because changing it only
// with every picture would be audible.
void FadeOut(std::span<float> samples, float secondsLeft) {
    for (std::size_t i = 0; i < samples.size(); ++i) {
        // Both samples of a pair get the same volume. With 0.3 seconds left it is 0.3 / 0.6 = 0.5.
        const std::size_t pair = i / 2;
        const float left = secondsLeft - static_cast<float>(pair) / FilmWriter::kSampleRate;
        samples[i] *= std::clamp(left / kFade, 0.0f, 1.0f);
    }
}

std::optional<std::string> ReadMusic(const std::string& name) {
    const auto file = Assets::Find(fmt::format("sounds/BGM/{}.ogg", name));
    return file ? Files::Read(*file) : std::nullopt;
}

std::unique_ptr<AudioDecoder> OpenMusic(const std::string& name) {
    const auto bytes = ReadMusic(name);
    return bytes ? AudioDecoder::Open(std::make_shared<std::string>(*bytes)) : nullptr;
}

}  // namespace

std::string ChecksumOfMusic(const std::string& name) {
    const auto bytes = ReadMusic(name);
    return bytes ? std::to_string(std::hash<std::string>()(*bytes)) : "";
}

ScriptEngine::Result<void> WriteFilm(const FilmPlan& plan, const std::filesystem::path& drawings,
                                     const std::filesystem::path& file) {
    const auto music = OpenMusic(plan.music);
    const auto writer = FilmWriter::CreateFilm(file, kScreen, kPicturesPerSecond);
    if (!music || !writer) return ScriptEngine::Failure("can't be made", file.string());
    std::vector<Shot> shots;
    for (const std::string& drawing : plan.drawings) {
        const PixelSize size{static_cast<int>(kScreen.width * kLarger),
                             static_cast<int>(kScreen.height * kLarger)};
        shots.push_back({Svg::Render(drawings / (drawing + ".svg"), size), shots.size() % 2 == 1});
    }
    // A shot starts `each` seconds after the one before, but stays for `each` + kFade, so it is
    // still there while the next one covers it. With 10 seconds and two drawings, the first shows
    // until 5.6, when the second, which starts at 5, becomes opaque.
    const float each = static_cast<float>(plan.seconds) / static_cast<float>(shots.size());
    const int count = static_cast<int>(plan.seconds) * kPicturesPerSecond;
    std::vector<float> samples(2 * FilmWriter::kSampleRate / kPicturesPerSecond);
    for (int i = 0; i < count; ++i) {
        const float time = static_cast<float>(i) / kPicturesPerSecond;
        Image screen(kScreen.width, kScreen.height, 0xff000000);
        for (std::size_t shot = 0; shot < shots.size(); ++shot) {
            const float own = time - static_cast<float>(shot) * each;
            if (own >= 0 && own < each + kFade)
                shots[shot].Show(own / (each + kFade), std::min(1.0f, own / kFade), screen);
        }
        music->Read(samples, true);
        FadeOut(samples, static_cast<float>(plan.seconds) - time);
        if (!writer->Add(screen, samples)) return ScriptEngine::Failure("can't be written", file.string());
    }
    if (!writer->Finish()) return ScriptEngine::Failure("can't be finished", file.string());
    return {};
}

ScriptEngine::Result<void> WriteMusic(const std::string& name, const std::filesystem::path& file) {
    const auto music = OpenMusic(name);
    const auto writer = FilmWriter::CreateMusic(file);
    if (!music || !writer) return ScriptEngine::Failure("can't be made", name);
    std::vector<float> samples(2 * FilmWriter::kSampleRate);
    // `read` counts single samples, not pairs. The last read may fill just a part of the buffer,
    // so no more than that part is added.
    while (const std::size_t read = music->Read(samples, false)) {
        if (!writer->Add(std::span(samples).first(read)))
            return ScriptEngine::Failure("can't be written", file.string());
    }
    if (!writer->Finish()) return ScriptEngine::Failure("can't be finished", file.string());
    return {};
}

}  // namespace StoryPacker
