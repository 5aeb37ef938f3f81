#include "platform/draw/picture_pixels.h"

#include "platform/scene/frames.h"
#include "platform/scene/main_thread.h"

namespace {

constexpr int kSmall = 256 * 256;      // pixels: smaller pictures are made immediately, unless resized
constexpr int kLargestSide = 4096;     // pixels: larger drawings are stretched
constexpr float kCloseEnough = 0.75f;  // a photo shown at more than this share of its size isn't resized

constexpr std::size_t kMostPixels = 8 * 1048576;  // pixels that all pictures together may keep
constexpr int kFramesPerTidying = 60;
// After how many frames without use pixels are freed. The next value applies if there are still too many
// pixels.
constexpr int kUnseenFrames[] = {900, 300, 60};

std::atomic<int> frame = 0;

// Pictures whose pixels can be made again, so that they may be freed.
struct Evictable {
    std::mutex mutex;
    std::set<PicturePixels*> all;
};
Evictable& evictable = *new Evictable;  // outlives all pictures

using FutureBitmap = std::shared_future<std::shared_ptr<Bitmap>>;
std::vector<FutureBitmap> loading;

bool IsDone(const FutureBitmap& bitmap) {
    return bitmap.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

FutureBitmap MakeInBackground(std::function<Image()> make) {
    const auto result = std::make_shared<std::promise<std::shared_ptr<Bitmap>>>();
    ThreadPool::Run([result, make = std::move(make)] {
        result->set_value(std::make_shared<Bitmap>(make()));
        MainThread::Post(Frames::RequestDraw);
    });
    return loading.emplace_back(result->get_future().share());
}

}  // namespace

PicturePixels::PicturePixels(ImageMaker make, std::optional<PixelSize> own, Effort effort)
    : makePixels_(std::move(make)), largestSize_(own), effort_(effort) {
    Register();
}

PicturePixels::PicturePixels(ImageMaker make, const std::shared_ptr<Bitmap>& own)
    : makePixels_(std::move(make)),
      largestSize_(PixelSize{own->Width(), own->Height()}),
      sizedBitmaps_{{*largestSize_, own, {}, frame}} {
    Register();
}

// Must come last in a constructor, because the main thread may free the pixels from then on.
void PicturePixels::Register() {
    const std::lock_guard lock(evictable.mutex);
    evictable.all.insert(this);
}

PicturePixels::~PicturePixels() {
    const std::lock_guard lock(evictable.mutex);
    evictable.all.erase(this);
}

PicturePixels::PicturePixels(Image image) { SetOriginal(std::make_shared<Bitmap>(std::move(image))); }

const std::shared_ptr<Bitmap>& PicturePixels::SizedBitmap::Use() {
    if (!bitmap && IsDone(pending)) bitmap = std::exchange(pending, {}).get();
    if (bitmap) lastUsedFrame = frame;
    return bitmap;
}

PixelSize PicturePixels::SizeFor(PixelSize wanted) const {
    const bool isPhotoLarge = largestSize_ && static_cast<float>(wanted.width) >
                                                  static_cast<float>(largestSize_->width) * kCloseEnough;
    if (isPhotoLarge || hasFixedPixels_) return *largestSize_;
    return {std::min(wanted.width, kLargestSide), std::min(wanted.height, kLargestSide)};
}

void PicturePixels::Prepare(PixelSize wanted) {
    wanted = SizeFor(wanted);
    if (effort_ == Effort::Large ||
        std::ranges::find(sizedBitmaps_, wanted, &SizedBitmap::size) != sizedBitmaps_.end())
        return;
    sizedBitmaps_.push_back({wanted, std::make_shared<Bitmap>(makePixels_(wanted)), {}, frame});
}

std::shared_ptr<const Bitmap> PicturePixels::GetBitmap(PixelSize wanted) {
    wanted = SizeFor(wanted);
    const auto exact = std::ranges::find(sizedBitmaps_, wanted, &SizedBitmap::size);
    if (exact != sizedBitmaps_.end() && exact->Use()) return exact->bitmap;

    const std::shared_ptr<const Bitmap> other = NearestBitmap(wanted);
    const auto isBeingMade = [](const SizedBitmap& version) { return version.pending.valid(); };
    if (std::ranges::any_of(sizedBitmaps_, isBeingMade)) return other;
    // While a picture grows or shrinks, its existing pixels are used. New ones are made once its size stays
    // the same.
    if (other && !RecordRequest(wanted)) {
        Frames::RequestDraw();
        return other;
    }
    if (wanted.width * wanted.height <= kSmall && (!largestSize_ || wanted == *largestSize_)) {
        sizedBitmaps_.push_back({wanted, std::make_shared<Bitmap>(makePixels_(wanted)), {}, frame});
        return sizedBitmaps_.back().bitmap;
    }
    sizedBitmaps_.push_back(
        {wanted, nullptr, MakeInBackground([make = makePixels_, wanted] { return make(wanted); }), frame});
    return other;
}

bool PicturePixels::RecordRequest(PixelSize wanted) {
    std::erase_if(requests_, [](const Request& request) { return request.frame < frame - 1; });
    const auto request = std::ranges::find(requests_, wanted, &Request::size);
    if (request != requests_.end()) return std::exchange(request->frame, frame) < frame;
    requests_.push_back({wanted, frame});
    return false;
}

std::shared_ptr<const Bitmap> PicturePixels::NearestBitmap(PixelSize wanted) {
    SizedBitmap* nearest = nullptr;
    const auto distance = [&](const SizedBitmap& other) { return std::abs(other.size.width - wanted.width); };
    for (SizedBitmap& version : sizedBitmaps_) {
        if (version.Use() && (!nearest || distance(version) < distance(*nearest))) nearest = &version;
    }
    return nearest ? nearest->bitmap : nullptr;
}

void PicturePixels::SetOriginal(const std::shared_ptr<Bitmap>& bitmap) {
    largestSize_ = PixelSize{bitmap->Width(), bitmap->Height()};
    sizedBitmaps_ = {SizedBitmap{*largestSize_, bitmap}};
    makePixels_ = [bitmap](PixelSize size) { return bitmap->Pixels().Resized(size.width, size.height); };
}

void PicturePixels::Replace(Image image) {
    if (hasFixedPixels_ && *largestSize_ == PixelSize{image.width, image.height}) {
        sizedBitmaps_.front().bitmap->Edit() = std::move(image);
        return;
    }
    // Makes a new bitmap, because another thread may still read the old one.
    SetOriginal(std::make_shared<Bitmap>(std::move(image)));
    hasFixedPixels_ = true;
}

std::size_t PicturePixels::CountPixels() const {
    std::size_t count = 0;
    for (const SizedBitmap& version : sizedBitmaps_) {
        if (version.bitmap) count += version.bitmap->Pixels().pixels.size();
    }
    return count;
}

void PicturePixels::DropUnused(int frames) {
    std::erase_if(sizedBitmaps_,
                  [frames](const SizedBitmap& version) { return version.lastUsedFrame < frame - frames; });
}

void PicturePixels::LimitMemory() {
    const std::lock_guard lock(evictable.mutex);
    for (const int frames : kUnseenFrames) {
        std::size_t count = 0;
        for (const PicturePixels* each : evictable.all) count += each->CountPixels();
        if (count < kMostPixels) return;
        for (PicturePixels* each : evictable.all) each->DropUnused(frames);
    }
}

void PicturePixels::BeginFrame() {
    ++frame;
    std::erase_if(loading, IsDone);  // finished entries would keep their pixels in memory
    if (frame % kFramesPerTidying == 0) LimitMemory();
}

bool PicturePixels::FinishLoading() {
    for (const FutureBitmap& bitmap : loading) bitmap.wait();
    return !std::exchange(loading, {}).empty();
}
