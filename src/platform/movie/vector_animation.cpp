/*
 * Turns the data of an animation into two library objects, one to draw and one to measure. Read
 * checks sizes and layers before the library sees anything, then embeds the pictures in one copy
 * and blanks them in the other. Draw first has the measuring copy lay out the frame, and renders
 * it only if the limits allow.
 */
#include "platform/movie/vector_animation.h"

#include <glib.h>
#include <rlottie.h>

#include "platform/movie/animation_layers.h"
#include "platform/movie/animation_limits.h"

namespace {

constexpr float kMostUnits = 8192;
constexpr std::int64_t kMostPixels = 16'000'000;  // of all embedded pictures together; they stay uncompressed

std::string Base64(std::string_view bytes) {
    const auto* data = reinterpret_cast<const guchar*>(bytes.data());
    // GLib allocates the text, so g_free must release it.
    const std::unique_ptr<char, decltype(&g_free)> text(g_base64_encode(data, bytes.size()), g_free);
    return text.get();
}

std::unique_ptr<rlottie::Animation> Load(const boost::json::value& animation) {
    // The last argument turns off the library's cache, which finds animations by key. Both copies
    // are loaded with the same key, so a cache could return one in place of the other.
    return rlottie::Animation::loadFromData(boost::json::serialize(animation), "", "", false);
}

// Embeds the pictures, because the library would otherwise open any file that the animation names. False if
// they are too large or unreadable.
bool PutPicturesIn(boost::json::object& animation, const VectorAnimation::FindPicture& find) {
    boost::json::value* assets = animation.if_contains("assets");
    if (!assets || !assets->is_array()) return true;
    std::int64_t pixels = 0;
    for (boost::json::value& asset : assets->get_array()) {
        boost::json::object* picture = asset.if_object();
        const boost::json::value* name = picture ? picture->if_contains("p") : nullptr;
        // Assets without "p" name no file, such as groups of layers, and stay as they are.
        if (!name) continue;
        const std::optional<std::string> png =
            name->is_string() ? find(std::string_view(name->get_string())) : std::nullopt;
        const std::optional<PixelSize> size = png ? Image::ReadSize(*png) : std::nullopt;
        // Widens before multiplying, because a picture of 50,000 x 50,000 pixels would overflow 32
        // bits. The sum covers all assets, so one picture of 4000 x 4000 uses up the whole limit.
        if (size) pixels += std::int64_t{size->width} * size->height;
        // A picture that `find` doesn't have is no error: its asset gets empty data, so that its
        // file name doesn't reach the library. One that exists but has no readable size rejects
        // the animation.
        if (pixels > kMostPixels || (png && !size)) return false;
        (*picture)["u"] = "";
        (*picture)["e"] = 1;
        (*picture)["p"] = "data:image/png;base64," + Base64(png.value_or(""));
    }
    return true;
}

}  // namespace

std::unique_ptr<VectorAnimation> VectorAnimation::Read(std::string_view data, const FindPicture& find) {
    boost::system::error_code error;
    boost::json::value content = boost::json::parse(data, error);
    if (error || !content.is_object()) return nullptr;
    if (!AnimationLimits::HasSaneSizes(content) || !AnimationLayers::AreValid(content)) return nullptr;
    // Must be copied before the real pictures are put in, or the measuring copy would contain
    // them, too.
    boost::json::value outlines = content;
    // Replaces each named picture with empty data. This can't fail, because without pictures no
    // pixels are counted.
    PutPicturesIn(outlines.get_object(), [](auto) { return std::nullopt; });
    if (!PutPicturesIn(content.get_object(), find)) return nullptr;
    auto animation = Load(content), measuringCopy = Load(outlines);
    if (!animation || !measuringCopy) return nullptr;
    // The constructor is private, so std::make_unique can't call it.
    std::unique_ptr<VectorAnimation> read(
        new VectorAnimation(std::move(animation), std::move(measuringCopy)));
    const bool hasSize =
        read->size_.x > 0 && read->size_.y > 0 && read->size_.x <= kMostUnits && read->size_.y <= kMostUnits;
    // The move is needed, because a conditional expression would otherwise try to copy the
    // pointer.
    return hasSize && read->frameCount_ > 0 && read->frameRate_ > 0 ? std::move(read) : nullptr;
}

// The numbers are read from animation_, not from the parameter, which is empty after the move.
// This relies on animation_ being declared before them in the class.
VectorAnimation::VectorAnimation(std::unique_ptr<rlottie::Animation> animation,
                                 std::unique_ptr<rlottie::Animation> measuringCopy)
    : animation_(std::move(animation)),
      measuringCopy_(std::move(measuringCopy)),
      frameCount_(static_cast<int>(animation_->totalFrame())),
      frameRate_(animation_->frameRate()) {
    std::size_t width = 0, height = 0;
    animation_->size(width, height);
    size_ = Vec2(width, height);
}

// Defined here, because the header only declares rlottie::Animation, and a unique_ptr needs the
// complete type to delete it.
VectorAnimation::~VectorAnimation() = default;

Image VectorAnimation::Draw(int frame, PixelSize size) const {
    Image image(size.width, size.height);
    const LOTLayerNode* lines = measuringCopy_->renderTree(frame, size.width, size.height);
    if (!AnimationLimits::CanBeDrawn(*lines, size.height)) return image;
    // The surface doesn't own the pixels: the library draws straight into `image`. The last
    // argument is the length of a row in bytes, not in pixels.
    rlottie::Surface surface(image.pixels.data(), size.width, size.height, size.width * sizeof(Image::Pixel));
    animation_->renderSync(frame, surface);
    return image;
}
