/*
 * Draws a picture into a widget's rectangle: stretched, cropped to fill it, or fitted whole. Paint
 * takes the target from PictureBounds and, with cover_ or whole_, narrows the part of the picture
 * so that it fills that target undistorted. For rounded corners it draws with a copy that is a
 * member of the texture. A list shared by all textures records when each copy was last painted, so
 * that old ones can be freed.
 */
#include "platform/ui/texture.h"

#include "platform/log.h"
#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/ui/camera.h"

namespace {

constexpr double kKept = 2;          // seconds without being drawn until a copy is freed
constexpr float kHardlyCut = 0.02f;  // share of a whole picture that may be cut off to avoid a gap

// Copies of pictures with rounded corners, kept for the next frame. Because a long list has many, those that
// haven't been visible for a while are freed, and made again when needed.
struct KeptCopy {
    Ref<Texture> owner;
    double lastSeen = 0;
};
RunState<std::map<RoundedPicture*, KeptCopy>> kept;

void Keep(Texture& owner, RoundedPicture& copy) {
    const double now = Clock::Now();
    const bool isNew = kept->insert_or_assign(&copy, KeptCopy{&owner, now}).second;
    // Only a copy that wasn't in the list triggers the search for old ones; otherwise painting
    // just renews the time. The new entry carries the current time, so it stays.
    if (!isNew) return;
    std::erase_if(*kept, [now](const auto& each) {
        const auto& [old, keeping] = each;
        if (keeping.owner && now - keeping.lastSeen < kKept) return false;
        // The copy lives inside its owner, so the pointer may be followed only while the owner
        // exists. Otherwise just the entry is removed.
        if (keeping.owner) *old = {};
        return true;
    });
}

// How much of a picture must be cut off to fill a place: 0.1 is a tenth.
float Surplus(Vec2 picture, const Rect& place) {
    const Vec2 factor = Vec2(place.width, place.height) / picture;
    return 1 - std::min(factor.x, factor.y) / std::max(factor.x, factor.y);
}

}  // namespace

void Texture::SetPictureName(const std::string& name) {
    PictureRef picture = name.empty() ? nullptr : Picture::Find(name);
    if (!picture && !name.empty()) Log::Warning("There is no picture \"{}\" for \"{}\"", name, Host().Name());
    SetPicture(std::move(picture));
}

PixelSize Texture::SizeOnScreen() const {
    const Camera* camera = Camera::Of(Host());
    if (!camera) return {};
    const PixelTransform plane = camera->PixelTransformOf(Host());
    // The lengths of the columns are the pixels per unit along each axis, so this also holds for a
    // rotated widget.
    const Vec2 pixels = glm::round(Size() * Vec2(glm::length(plane[0]), glm::length(plane[1])));
    return {static_cast<int>(pixels.x), static_cast<int>(pixels.y)};
}

void Texture::Sharpen() const {
    const PixelSize size = SizeOnScreen();
    if (picture_ && size.width >= 1 && size.height >= 1) picture_->Prepare(size.width, size.height);
}

void Texture::FitHeight() {
    const Vec2 own = picture_->Size();
    SetHeight(Size().x * own.y / own.x);
}

Rect Texture::PictureBounds() const {
    const Rect all = Bounds();
    if (!whole_ || cover_ || !picture_) return all;
    const Vec2 own = picture_->Size() * Vec2(part_.width, part_.height), room(all.width, all.height);
    if (Surplus(own, all) <= kHardlyCut) return all;
    // The smaller factor makes both sides fit: a 200 x 100 picture in a 100 x 100 area becomes 100
    // x 50, and the pivot distributes the spare 50.
    const Vec2 size = own * std::min(room.x / own.x, room.y / own.y);
    const Vec2 corner = Vec2(all.x, all.y) + (room - size) * PivotShare(GetPivot());
    return {corner.x, corner.y, size.x, size.y};
}

float Texture::StretchFactor() const {
    if (!picture_ || cover_) return 1;
    const Rect shown = PictureBounds();
    const Vec2 own = picture_->Size() * Vec2(part_.width, part_.height);
    return shown.width * own.y / (shown.height * own.x);
}

void Texture::Paint(Painter& painter) {
    if (!picture_) return;
    const Rect place = PictureBounds();
    Rect part = part_;
    if ((cover_ || whole_) && place.width > 0 && place.height > 0) {
        const Vec2 own = picture_->Size() * Vec2(part.width, part.height);
        // The larger factor leaves no gap. For 200 x 100 in 100 x 100 it is 1, so the share is 0.5
        // x 1: the middle half. A 100 x 200 picture keeps its upper half. A place without width or
        // height would lead to a division by zero.
        const float scale = std::max(place.width / own.x, place.height / own.y);
        const Vec2 share = Vec2(place.width, place.height) / (own * scale) * Vec2(part.width, part.height);
        part = {part.Center().x - share.x / 2, part.Top() - share.y, share.x, share.y};
    }
    const Color color = GetColor().WithAlpha(1);
    if (cornerRadius_ > 0) {
        painter.DrawRounded(*picture_, place, color, part, cornerRadius_, roundedPicture_);
        Keep(*this, roundedPicture_);
    } else {
        painter.Draw(*picture_, place, color, part);
    }
}

static const auto type = ComponentType<Texture>("Texture")
                             .BasedOn<Widget>()
                             .Field("picture", &Texture::SetPictureName)
                             .Field("part", &Texture::SetPart)
                             .Field("cover", &Texture::SetCover)
                             .Field("whole", &Texture::SetWhole)
                             .Field("corners", &Texture::SetCornerRadius);
