/*
 * Finds and opens pictures, and leaves all work on their pixels to PicturePixels. Find looks in a
 * shared table first, then searches the assets and has Open choose by extension: an SVG is
 * rendered from its file for each size, anything else is opened as a photo. The borders of SVG
 * frames come from a JSON file that is parsed once, when it is first needed.
 */
#include "platform/draw/picture.h"

#include "platform/draw/photo.h"
#include "platform/draw/picture_pixels.h"
#include "platform/draw/svg.h"
#include "platform/files/assets.h"
#include "platform/log.h"
#include "platform/scene/frames.h"

namespace {

// Never destroyed, so its pictures aren't freed at exit. std::less<> lets find take a string_view
// without making a string.
std::map<std::string, PictureRef, std::less<>>& Named() {
    static auto& named = *new std::map<std::string, PictureRef, std::less<>>;
    return named;
}

std::string ReadFile(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
}

boost::json::object ReadFrames() {
    const auto file = Assets::Find("pictures/frames.json");
    boost::system::error_code error;
    const boost::json::value content = boost::json::parse(file ? ReadFile(*file) : "", error);
    if (!error && content.is_object()) return content.get_object();
    Log::Error("can't read pictures/frames.json");
    return {};
}

const boost::json::value* FindFrame(const std::string& name) {
    static const boost::json::object frames = ReadFrames();
    return frames.if_contains(name);
}

Borders FindBorders(const std::string& name) {
    const boost::json::value* frame = FindFrame(name);
    if (!frame || !frame->is_object()) return {};
    const auto read = [&](const char* side, float standard) {
        const boost::json::value* value = frame->get_object().if_contains(side);
        return value && value->is_number() ? value->to_number<float>() : standard;
    };
    // The default for the four sides, but not for the middle: "all" 12 and "top" 20 give left 12,
    // right 12, top 20, bottom 12 and middle 0.
    const float all = read("all", 0);
    return {read("left", all), read("right", all), read("top", all), read("bottom", all), read("middle", 0)};
}

}  // namespace

Picture::Picture(Vec2 size, std::unique_ptr<PicturePixels> pixels)
    : size_(size), pixels_(std::move(pixels)) {}
Picture::~Picture() = default;

PictureRef Picture::Find(std::string_view name) {
    const auto known = Named().find(name);
    // A null entry is a picture that failed to open. It is tried again at each call.
    if (known != Named().end() && known->second) return known->second;
    for (const char* folder : {"", "icons/", "frames/"}) {
        for (const char* ending : {"svg", "png", "jpg"}) {
            const auto file = Assets::Find(fmt::format("pictures/{}{}.{}", folder, name, ending));
            if (!file) continue;
            // Stored under its path and under the name asked for, so that "heart" and
            // "icons/heart" share one picture. The reference survives the second insertion,
            // because a std::map doesn't move its entries.
            PictureRef& picture = Named()[fmt::format("{}{}", folder, name)];
            if (!picture) picture = Open(*file);
            return Named()[std::string(name)] = picture;
        }
    }
    return nullptr;
}

PictureRef Picture::Open(const std::filesystem::path& file) {
    if (file.extension() != ".svg") return OpenPhoto(file);
    const std::optional<Vec2> size = Svg::ReadSize(file);
    if (!size) {
        Log::Error("{} has no viewBox", file.string());
        return nullptr;
    }
    // The largest size of these pixels is 1 x 1, so PicturePixels answers any width from 1 up with
    // them, and the SVG is never rendered.
    if (const auto* frame = FindFrame(file.stem()); frame && *frame == "plain") {
        Image white(1, 1, 0xffffffff);  // can be stretched to any size
        return std::make_shared<Picture>(*size, std::make_unique<PicturePixels>(std::move(white)));
    }
    const auto draw = [file](PixelSize wanted) { return Svg::Render(file, wanted); };
    auto picture = std::make_shared<Picture>(*size, std::make_unique<PicturePixels>(draw, std::nullopt));
    picture->borders_ = FindBorders(file.stem());
    return picture;
}

PictureRef Picture::Decode(std::string_view bytes) { return DecodePhoto(bytes); }

// There is nothing to make these pixels from again, so PicturePixels doesn't register them as ones
// that may be freed.
PictureRef Picture::Make(Image image) {
    const Vec2 size(image.width, image.height);
    return std::make_shared<Picture>(size, std::make_unique<PicturePixels>(std::move(image)));
}

void Picture::Replace(Image image) {
    size_ = {image.width, image.height};
    pixels_->Replace(std::move(image));
    Frames::RequestDraw();
}

std::shared_ptr<const Bitmap> Picture::GetBitmap(int width, int height) {
    return pixels_->GetBitmap({width, height});
}
void Picture::Prepare(int width, int height) { pixels_->Prepare({width, height}); }

void Picture::BeginFrame() { PicturePixels::BeginFrame(); }
bool Picture::FinishLoading() { return PicturePixels::FinishLoading(); }
