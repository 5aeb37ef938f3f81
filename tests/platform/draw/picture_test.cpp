/*
 * Follows pictures from their bytes to the screen: decoding, shrinking, finding them by name, and
 * making bitmaps in the size that is shown. Large bitmaps are made on another thread, and those
 * that aren't shown for a while are freed and made again on demand. Within the fixture, Picture()
 * draws the screen and returns its image, while Picture:: refers to the class under test.
 */
#include "platform/draw/picture.h"

#include "platform/scene/thread_pool.h"
#include "tests/support/files.h"
#include "tests/support/screen.h"

namespace {

std::string Read(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
}

class PictureTest : public Screen {
protected:
    TemporaryFolder folder_;

    // Returns the file's bytes, so a later call can overwrite the file without changing earlier
    // results.
    std::string MakePng(const Image& image) {
        EXPECT_TRUE(image.SavePng(folder_.Path() / "picture.png"));
        return Read(folder_.Path() / "picture.png");
    }
};

TEST_F(PictureTest, DecodesAPng) {
    Image image(3, 2);
    image.Set(0, 0, {1, 0, 0, 1});
    image.Set(1, 0, {0, 0.4f, 0, 0.5f});
    image.Set(2, 1, kWhite);
    EXPECT_EQ(Image::Decode(MakePng(image)), image);
}

TEST_F(PictureTest, RejectsInvalidImages) {
    const std::string good = MakePng(Image(8, 8, 0xffffffff));
    std::string huge = good;
    // The width is stored with its highest byte first, so 8 becomes 2,130,706,440. The size must
    // be refused before memory is reserved for it.
    huge[16] = 0x7f;  // first byte of the width
    // The last text is built with its length of 6, because its zero bytes would otherwise end it
    // early.
    const std::pair<const char*, std::string> cases[] = {
        {"nothing", ""},
        {"a text", "<html>404</html>"},
        {"half a PNG", good.substr(0, 40)},
        {"a PNG's first bytes", good.substr(0, 12)},
        {"a size that no phone can hold", huge},
        {"a JPEG that ends at once", "\xff\xd8\xff\xe0"},
        {"a JPEG with a broken part", std::string("\xff\xd8\xff\xe0\x00\x00", 6) + std::string(40, '\0')},
    };
    for (const auto& [name, bytes] : cases) EXPECT_EQ(Picture::Decode(bytes), nullptr) << name;
}

TEST_F(PictureTest, AveragesPixelsWhenShrunk) {
    Image image(4, 2, 0xff000000);
    image.Set(0, 0, kWhite);
    image.Set(3, 1, kWhite);
    image.Set(3, 0, kWhite);
    // Each new pixel is the average of four. On the left one is white, 255 / 4, or 0x40 when
    // rounded; on the right two are, which gives 0x80.
    EXPECT_EQ(image.Resized(2, 1).pixels, std::vector<Image::Pixel>({0xff404040, 0xff808080}));
    // 5 isn't a multiple of 3, so pixels are shared between neighbours. A plain colour must still
    // come out unchanged.
    EXPECT_EQ(Image(5, 5, 0xff336699).Resized(3, 2), Image(3, 2, 0xff336699));
}

TEST_F(PictureTest, AnAssetIsSharpAtAnySize) {
    const PictureRef heart = Picture::Find("icons/heart");
    ASSERT_TRUE(heart);
    EXPECT_EQ(Picture::Find("heart")->Size(), Vec2(48));
    for (const int size : {20, 60, 100}) {
        auto* sprite = Object::Create("heart", Root())->Add<Sprite>();
        sprite->SetPictureName("heart");
        sprite->SetSize(Vec2(size));
    }
    // Drawing a frame makes the bitmaps for the three sizes in use.
    Picture();
    for (const int size : {20, 60, 100}) EXPECT_EQ(heart->GetBitmap(size, size)->Width(), size);
    // An extreme size is limited, as a bitmap of that width would take far too much memory.
    heart->Prepare(1000000, 10);
    EXPECT_LT(heart->GetBitmap(1000000, 10)->Width(), 10000);
    EXPECT_EQ(Picture::Find("popup")->GetBorders().left, 26);
    EXPECT_EQ(Picture::Find("nowhere"), nullptr);
    // A name can't lead out of the folder for pictures.
    EXPECT_EQ(Picture::Find("../scenes/TopScene"), nullptr);
}

TEST_F(PictureTest, NineSliceBordersFitInsideTheirPicture) {
    const boost::json::value frames =
        boost::json::parse(Read(SourceFolder() / "assets/pictures/frames.json"));
    for (const auto& [name, borders] : frames.as_object()) {
        if (borders == "plain") continue;
        PictureRef picture = Picture::Find(name);
        // The folders are tried in order, and the first match is kept.
        for (const char* folder : {"Common", "Shop"})  // frames.json has names without folders
            if (!picture) picture = Picture::Find(fmt::format("{}/{}", folder, std::string_view(name)));
        ASSERT_TRUE(picture) << name;
        const Borders& frame = picture->GetBorders();
        EXPECT_FALSE(frame.IsNone()) << name;
        // The middle part counts in the width as well; there is no such part in the height.
        EXPECT_LE(frame.left + frame.middle + frame.right, picture->Size().x) << name;
        EXPECT_LE(frame.top + frame.bottom, picture->Size().y) << name;
    }
}

TEST_F(PictureTest, APictureOfOneColorIsStretchedFromASinglePixel) {
    auto* veil = Object::Create("veil", Root())->Add<Sprite>();
    veil->SetPictureName("Common/common_plain_slice");
    veil->SetSize({3000, 3000});
    veil->SetColor({1, 0, 0, 1});
    EXPECT_EQ(Picture().At(240, 427), Color(1, 0, 0, 1));
    // One pixel is enough for a plain colour, whatever the size, and the tint is applied when it
    // is drawn.
    EXPECT_EQ(Picture::Find("Common/common_plain_slice")->GetBitmap(3000, 3000)->Width(), 1);
}

TEST_F(PictureTest, LoadsOnAnotherThreadWhenLarge) {
    auto* texture = Object::Create("texture", Root())->Add<Texture>();
    texture->SetPictureName("ren");
    texture->SetSize({400, 500});
    // The first request returns nothing yet, because the bitmap is still being made.
    EXPECT_EQ(texture->GetPicture()->GetBitmap(400, 500), nullptr);
    const Image first = Picture();
    EXPECT_NE(first.At(240, 427), kBlack);
    EXPECT_EQ(texture->GetPicture()->GetBitmap(400, 500)->Width(), 400);

    // While the texture grows, it shows the existing bitmap. Once its size stays the same, it gets a bitmap
    // of that size.
    texture->SetSize({480, 600});
    Tick();
    EXPECT_EQ(texture->GetPicture()->GetBitmap(480, 600)->Width(), 400);
    Picture();
    EXPECT_EQ(texture->GetPicture()->GetBitmap(480, 600)->Width(), 480);
}

TEST_F(PictureTest, ReleasesTheMemoryOfPicturesThatAreNotShown) {
    constexpr int kSide = 1500;
    const std::string file = MakePng(Image(kSide, kSide, 0xff00ff00));
    // Decoded five times, so that each picture has its own memory. Only the last one is put on the
    // screen.
    const std::vector<PictureRef> album{Picture::Decode(file), Picture::Decode(file), Picture::Decode(file),
                                        Picture::Decode(file), Picture::Decode(file)};
    auto* texture = Object::Create("seen", Root())->Add<Texture>();
    texture->SetPicture(album.back());
    texture->SetSize(Vec2(kSide));
    EXPECT_NE(album.front()->GetBitmap(kSide, kSide), nullptr);
    for (int frame = 0; frame < 150; ++frame) Picture();
    EXPECT_NE(album.back()->GetBitmap(kSide, kSide), nullptr);
    // Asking for a freed bitmap also starts loading it again, which is why it is back after
    // FinishLoading.
    EXPECT_EQ(album.front()->GetBitmap(kSide, kSide), nullptr) << "a picture that isn't shown is freed";
    Picture::FinishLoading();
    EXPECT_NE(album.front()->GetBitmap(kSide, kSide), nullptr);
}

// Lets the thread sanitizer find races.
TEST_F(PictureTest, CanBeDecodedOnManyThreads) {
    const std::string file = MakePng(Image(8, 8, 0xff00ff00));
    std::atomic<int> left = 400;
    // The start value is copied first, because the tasks lower the counter while the loop is still
    // running. The test then waits for zero, since the tasks use its local variables.
    for (int i = left; i > 0; --i) {
        ThreadPool::Run([&] {
            EXPECT_NE(Picture::Decode(file), nullptr);
            --left;
        });
    }
    while (left > 0) Picture::BeginFrame();
}

TEST_F(PictureTest, ReplacingItsPixelsUpdatesTheScreen) {
    const PictureRef picture = Picture::Make(Image(10, 10, 0xffff0000));
    auto* texture = Object::Create("movie", Root())->Add<Texture>();
    texture->SetPicture(picture);
    texture->SetSize({10, 10});
    EXPECT_EQ(Picture().At(240, 427), Color(1, 0, 0, 1));
    for (const Image::Pixel pixel : {0xff00ff00, 0xff0000ff}) {
        picture->Replace(Image(10, 10, pixel));
        // A screen at rest isn't drawn again by itself, so new pixels have to ask for it.
        EXPECT_TRUE(Frames::IsDrawRequested());
        EXPECT_EQ(Picture().Row(427)[240], pixel);
    }
}

}  // namespace
