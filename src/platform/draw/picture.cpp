#include "platform/draw/picture.h"

#include <boost/describe.hpp>
#include <future>

#include "platform/draw/canvas.h"
#include "platform/draw/svg.h"
#include "platform/files/assets.h"
#include "platform/log.h"
#include "platform/scene/frames.h"
#include "platform/scene/main_thread.h"

namespace {

constexpr int kSmall = 256 * 256;                  // pixels: made at once, without a visible pause
constexpr float kCloseEnough = 0.75f;              // a photo this much smaller than its pixels isn't resized
constexpr std::size_t kMostPixels = 32 * 1048576;  // kept of the pictures of the assets
constexpr int kFramesKept = 60;                    // since they were last drawn

int frame = 0;
std::vector<std::shared_future<Image>> loading;

bool IsReady(const std::shared_future<Image>& image) {
    return image.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

std::shared_future<Image> MakeElsewhere(std::function<Image()> make) {
    const auto result = std::make_shared<std::promise<Image>>();
    MainThread::Run([result, make = std::move(make)] {
        result->set_value(make());
        MainThread::Post(Frames::RequestDraw);
    });
    std::erase_if(loading, IsReady);
    return loading.emplace_back(result->get_future().share());
}

std::string ReadFile(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
}

Image ReadPhoto(const std::filesystem::path& file) {
    std::optional<Image> image = Image::Decode(ReadFile(file));
    if (!image) Log::Error("can't read the picture {}", file.string());
    return image ? std::move(*image) : Image(1, 1);
}

}  // namespace

class Picture::Pixels {
public:
    using Make = std::function<Image(PixelSize)>;  // from any thread

    // A file's pixels are made when they are needed; a drawing has no own size.
    Pixels(Make make, std::optional<PixelSize> own) : make_(std::move(make)), own_(own) {}
    explicit Pixels(Image image) { Show(std::make_shared<Bitmap>(std::move(image))); }

    std::shared_ptr<const Bitmap> For(PixelSize wanted) {
        if (own_ && (isMoving_ ||
                     static_cast<float>(wanted.width) > static_cast<float>(own_->width) * kCloseEnough)) {
            wanted = *own_;
        }
        Version* exact = Find(wanted);
        if (exact && exact->IsReady()) return exact->bitmap;
        const std::shared_ptr<const Bitmap> other = Nearest(wanted);
        if (std::ranges::any_of(versions_, [](const Version& version) { return version.image.valid(); })) {
            return other;
        }
        const bool isSmall = wanted.width * wanted.height <= kSmall && (!own_ || wanted == *own_);
        if (isSmall) {
            return versions_.emplace_back(Version{wanted, std::make_shared<Bitmap>(make_(wanted)), {}, frame})
                .bitmap;
        }
        // While a picture grows or shrinks, the pixels there are will do: others are made once it rests.
        const bool isResting = wanted == wanted_ && wantedIn_ == frame - 1;
        if (!other || isResting) {
            versions_.push_back(
                {wanted, nullptr, MakeElsewhere([make = make_, wanted] { return make(wanted); }), frame});
        } else {
            wanted_ = wanted;
            wantedIn_ = frame;
            Frames::RequestDraw();
        }
        return other;
    }

    void Replace(Image image) {
        const std::shared_ptr<Bitmap> shown = versions_.empty() ? nullptr : versions_.front().bitmap;
        if (isMoving_ && shown->Width() == image.width && shown->Height() == image.height) {
            shown->Edit() = std::move(image);
        } else {  // another thread may be reading the old ones
            Show(std::make_shared<Bitmap>(std::move(image)));
        }
        isMoving_ = true;
    }

    std::size_t Count() const {
        std::size_t count = 0;
        for (const Version& version : versions_)
            count += version.bitmap ? version.bitmap->Pixels().pixels.size() : 0;
        return count;
    }
    void DropUnused() {
        std::erase_if(versions_,
                      [](const Version& version) { return version.lastFrame < frame - kFramesKept; });
    }

private:
    struct Version {
        PixelSize size;
        std::shared_ptr<Bitmap> bitmap;
        std::shared_future<Image> image;  // being made
        int lastFrame;

        bool IsReady() {
            if (!bitmap && ::IsReady(image))
                bitmap = std::make_shared<Bitmap>(std::exchange(image, {}).get());
            if (bitmap) lastFrame = frame;
            return bitmap != nullptr;
        }
    };

    void Show(std::shared_ptr<Bitmap> bitmap) {
        own_ = PixelSize{bitmap->Width(), bitmap->Height()};
        versions_ = {Version{*own_, bitmap, {}, frame}};
        make_ = [bitmap](PixelSize size) { return bitmap->Pixels().Resized(size.width, size.height); };
    }

    Version* Find(PixelSize size) {
        const auto found = std::ranges::find(versions_, size, &Version::size);
        return found == versions_.end() ? nullptr : &*found;
    }

    std::shared_ptr<const Bitmap> Nearest(PixelSize wanted) {
        Version* nearest = nullptr;
        const auto distance = [&](const Version& other) { return std::abs(other.size.width - wanted.width); };
        for (Version& version : versions_) {
            if (version.IsReady() && (!nearest || distance(version) < distance(*nearest))) nearest = &version;
        }
        return nearest ? nearest->bitmap : nullptr;
    }

    Make make_;
    std::optional<PixelSize> own_;
    std::vector<Version> versions_;
    bool isMoving_ = false;
    PixelSize wanted_;
    int wantedIn_ = 0;
};

namespace {

Image MakeSoftShape(PixelSize size, float radius, float blur) {
    const int border = static_cast<int>(std::lround(blur));
    Image shape(std::max(1, size.width - 2 * border), std::max(1, size.height - 2 * border), 0xffffffff);
    shape.RoundCorners(std::min(radius, static_cast<float>(std::min(shape.width, shape.height)) / 2));
    Image image(size.width, size.height);
    for (int y = 0; y < shape.height && y + border < size.height; ++y) {
        std::copy_n(shape.Row(y), shape.width, image.Row(y + border) + border);
    }
    Blur(image, blur / 2);
    return image;
}

std::map<std::string, PictureRef, std::less<>>& Named() {
    static auto& named = *new std::map<std::string, PictureRef, std::less<>>;
    return named;
}

Borders ReadBorders(const std::string& name) {
    static const boost::json::object frames = [] {
        const auto file = Assets::Find("pictures/frames.json");
        return file ? boost::json::parse(ReadFile(*file)).at("frames").as_object() : boost::json::object();
    }();
    const boost::json::value* found = frames.if_contains(name);
    if (!found) return {};
    const auto read = [&](const char* key, float standard) {
        const boost::json::value* value = found->as_object().if_contains(key);
        return value ? value->to_number<float>() : standard;
    };
    const float all = read("all", 0);
    return {read("left", all), read("right", all), read("top", all), read("bottom", all), read("middle", 0)};
}

}  // namespace

Picture::Picture(std::unique_ptr<Pixels> pixels) : pixels_(std::move(pixels)) {}
Picture::~Picture() = default;

PictureRef Picture::Find(std::string_view name) {
    const auto known = Named().find(name);
    if (known != Named().end()) return known->second;
    for (const char* folder : {"", "icons/", "frames/"}) {
        for (const char* ending : {"svg", "png", "jpg"}) {
            const auto file = Assets::Find(fmt::format("pictures/{}{}.{}", folder, name, ending));
            if (!file) continue;
            PictureRef picture = Open(*file);
            if (!picture) return nullptr;
            picture->borders_ = ReadBorders(file->stem());
            return Named().emplace(name, std::move(picture)).first->second;
        }
    }
    return nullptr;
}

PictureRef Picture::Open(const std::filesystem::path& file) {
    if (file.extension() == ".svg") {
        const std::optional<Vec2> size = Svg::ReadSize(file);
        if (!size) {
            Log::Error("{} has no viewBox", file.string());
            return nullptr;
        }
        auto picture = std::make_shared<Picture>(std::make_unique<Pixels>(
            [file](PixelSize wanted) { return Svg::Render(file, wanted); }, std::nullopt));
        picture->size_ = *size;
        return picture;
    }
    const std::optional<PixelSize> size = Image::ReadSize(ReadFile(file));
    if (!size) {
        Log::Error("can't read the picture {}", file.string());
        return nullptr;
    }
    const auto make = [file](PixelSize wanted) {
        Image image = ReadPhoto(file);
        return wanted == PixelSize{image.width, image.height} ? image
                                                              : image.Resized(wanted.width, wanted.height);
    };
    auto picture = std::make_shared<Picture>(std::make_unique<Pixels>(make, *size));
    picture->size_ = {size->width, size->height};
    return picture;
}

PictureRef Picture::Decode(std::string_view bytes) {
    std::optional<Image> image = Image::Decode(bytes);
    return image ? Make(std::move(*image)) : nullptr;
}

PictureRef Picture::Make(Image image) {
    const Vec2 size(image.width, image.height);
    auto picture = std::make_shared<Picture>(std::make_unique<Pixels>(std::move(image)));
    picture->size_ = size;
    return picture;
}

PictureRef Picture::SoftShape(Vec2 size, float radius, float blur) {
    // Beyond this size only the middle grows, and that can be stretched.
    size = glm::ceil(glm::min(size, Vec2(2 * radius + 4 * blur)));
    static auto& known = *new std::map<std::array<float, 4>, PictureRef>;
    PictureRef& shape = known[{size.x, size.y, radius, blur}];
    if (shape) return shape;
    const Vec2 whole = size + 2 * blur;
    shape = std::make_shared<Picture>(std::make_unique<Pixels>(
        [=](PixelSize pixels) {
            const float scale = static_cast<float>(pixels.width) / whole.x;
            return MakeSoftShape(pixels, radius * scale, blur * scale);
        },
        std::nullopt));
    shape->size_ = whole;
    const Vec2 border = whole / 2.0f - 1.0f;
    shape->borders_ = {border.x, border.x, border.y, border.y};
    return shape;
}

void Picture::Replace(Image image) {
    size_ = {image.width, image.height};
    pixels_->Replace(std::move(image));
    Frames::RequestDraw();
}

std::shared_ptr<const Bitmap> Picture::For(int width, int height) { return pixels_->For({width, height}); }

void Picture::BeginFrame() {
    ++frame;
    if (frame % kFramesKept != 0) return;
    std::size_t pixels = 0;
    for (const auto& [name, picture] : Named()) pixels += picture->pixels_->Count();
    if (pixels < kMostPixels) return;
    for (const auto& [name, picture] : Named()) picture->pixels_->DropUnused();
}

bool Picture::FinishLoading() {
    for (const auto& image : loading) image.wait();
    return !std::exchange(loading, {}).empty();
}
