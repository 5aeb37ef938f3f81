/*
 * Tests how TextureManager finds, joins, scales down and unloads pictures. The fixture encodes
 * tiny images as PNG, stores their bytes in a story and passes it to Build, after which the tests
 * ask for pictures by name. The manager is static, so what one call loads, a later Get, Sweep or
 * Clear in the same test works on.
 */
#include "platform/files/files.h"
#include "story/engine/resources/texture_manager.h"
#include "story/engine/site/log.h"
#include "tests/support/data_run.h"

namespace ScriptEngine {
namespace {

// The highest byte is the alpha, so both colors are opaque and a pixel of 0 is fully transparent.
constexpr Image::Pixel RED = 0xFFFF0000, BLUE = 0xFF0000FF;

class Textures : public DataRun {
protected:
    Textures() {
        const auto story = std::make_shared<StoryBody>();
        const auto add = [&](const std::string& name, const ::Image& image) {
            const auto file = Folder() / name;
            // The image takes a detour through a file because SavePng writes to a path, while the
            // story holds the encoded bytes.
            EXPECT_TRUE(image.SavePng(file));
            story->Resources.Set(name, {name, *Files::Read(file)});
        };
        add("face_a.png", ::Image(4, 2, RED));
        add("face_b.png", ::Image(4, 2, BLUE));
        // The plus is part of this name, so it must be found as it stands and not be split into
        // two parts.
        add("a+b.png", ::Image(1, 1, RED));
        // This entry exists but can't be decoded. The tests expect the same empty result as for a
        // missing name.
        story->Resources.Set("broken.png", {"broken.png", "?"});
        TextureManager::Build(story);
    }
};

TEST_F(Textures, AreFoundByNameOrJoinedFromTwoPictures) {
    const auto pixels = [](std::string_view name) {
        const PictureRef picture = TextureManager::Get(name);
        return picture
                   ? picture
                         ->GetBitmap(static_cast<int>(picture->Size().x), static_cast<int>(picture->Size().y))
                         ->Pixels()
                   : ::Image();
    };
    // Folder and extension don't matter, and both calls return the same picture object.
    EXPECT_EQ(TextureManager::Get("face_a.jpg"), TextureManager::Get("stage/face_a"));
    EXPECT_EQ(pixels("a+b"), ::Image(1, 1, RED));
    EXPECT_TRUE(pixels("face_c").IsEmpty());
    EXPECT_TRUE(pixels("broken").IsEmpty());
    EXPECT_TRUE(pixels("face+_c+_d").IsEmpty());

    // "face+_a+_b" joins face_a and face_b, each 4 by 2. Stacked they measure 4 by 2+2, side by
    // side 4+4 by 2. One existing part is enough: for the missing face_c, the left half stays
    // transparent.
    const ::Image above = pixels("face+_a+_b"), beside = pixels("face-_a-_b"), half = pixels("face-_c-_b");
    EXPECT_EQ((std::array{above.width, above.height, beside.width, beside.height}), (std::array{4, 4, 8, 2}));
    EXPECT_EQ(above.Row(3)[0], RED);  // the first part is at the bottom
    EXPECT_EQ(above.Row(0)[0], BLUE);
    EXPECT_EQ(beside.Row(0)[3], RED);
    EXPECT_EQ(beside.Row(0)[4], BLUE);
    EXPECT_EQ(half.Row(1)[0], 0u);
    EXPECT_EQ(half.Row(1)[7], BLUE);
}

// At full size, each picture would take 100 megabytes.
TEST_F(Textures, LargeTexturesAreDecodedAtDisplaySize) {
    const auto story = std::make_shared<StoryBody>();
    const auto file = Folder() / "large.png";
    ASSERT_TRUE(::Image(6400, 3920, RED).SavePng(file));
    for (int i = 0; i < 6; ++i) {
        const std::string name = fmt::format("large_{}.png", i);
        story->Resources.Set(name, {name, *Files::Read(file)});
    }
    TextureManager::Build(story);
    std::size_t pixels = 0;
    for (int i = 0; i < 6; ++i) {
        TextureManager::Prepare(fmt::format("large_{}", i));
        const PictureRef picture = TextureManager::Get(fmt::format("large_{}", i));
        ASSERT_TRUE(picture);
        // The picture reports its full size, even though only a smaller bitmap is decoded.
        EXPECT_EQ(picture->Size(), Vec2(6400, 3920));
        std::shared_ptr<const Bitmap> shown;
        // GetBitmap returns null until the decoded picture is ready, so it is asked repeatedly.
        EXPECT_TRUE(WaitUntil([&] { return (shown = picture->GetBitmap(960, 588)) != nullptr; }, 60));
        EXPECT_EQ(shown->Pixels().Row(0)[0], RED);
        pixels += shown->Pixels().pixels.size();
    }
    // Six bitmaps of 960 by 588 have 3,386,880 pixels together, while a single picture at full
    // size has 25,088,000.
    EXPECT_LE(pixels, 6U * 960 * 588);
}

TEST_F(Textures, AreUnloadedTwelveStepsAfterTheirLastUse) {
    const PictureRef own = TextureManager::LoadFromResources("loading");
    // A weak pointer lets the test watch the picture without keeping it alive.
    std::weak_ptr first = TextureManager::Get("face_a");
    const auto sweep = [](int steps) {
        while (steps-- > 0) TextureManager::Sweep();
    };
    sweep(11);
    // The result is dropped, but the call counts as a use and restarts the count. The picture thus
    // survives 11 + 11 steps and goes with the next one.
    TextureManager::Get("face_a");
    sweep(11);
    EXPECT_FALSE(first.expired());
    sweep(1);
    EXPECT_TRUE(first.expired());
    first = TextureManager::Get("face_a");
    TextureManager::Clear();
    EXPECT_TRUE(first.expired());
    // Clear drops the story's pictures, but "loading", which came from the program's resources, is
    // still the same object.
    EXPECT_EQ(TextureManager::Get("loading"), own);
}

TEST_F(Textures, CanBePrefetched) {
    TextureManager::Prepare("face_a.png");
    TextureManager::Prepare("face_c.png");
    const auto isSwept = [] {
        TextureManager::Sweep();
        // Prepare returns no picture, so the log has to show that one was loaded: each poll sweeps
        // once and empties the log, until face_a is reported as unloaded. The missing face_c must
        // not add a line to that report.
        return Log::TakeInfos() == "Sweep(): face_a\n";
    };
    EXPECT_TRUE(WaitUntil(isSwept));
}

}  // namespace
}  // namespace ScriptEngine
