/*
 * Draws long series of random frames in two ways and compares the pictures. One test compares a
 * canvas that is used again and again with a new one, which shows whether anything is left over
 * from earlier frames. The other compares the graphics driver's output with the canvas.
 * RandomFrame supplies the frames and starts from a fixed number, so a failing frame can be
 * reproduced.
 */
#include "platform/draw/canvas.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <random>

#include "platform/draw/renderer.h"
#include "platform/leaks.h"
#include "tests/support/screen.h"

namespace {

constexpr PixelSize kSize{60, 40};

// A random frame that changes step by step.
class RandomFrame {
public:
    RandomFrame() {
        for (const int width : {9, 1, 20000}) {  // 20000 is wider than graphics drivers allow
            Image image(9, 7);
            // The factor is at most 5, which gives 0xffaa5500, so no channel overflows into the
            // next and no colour exceeds its alpha.
            for (Image::Pixel& pixel : image.pixels) pixel = Pick(6) * 0x33221100u;
            bitmaps_.push_back(std::make_shared<Bitmap>(image.Resized(width, 7)));
        }
        for (FrameLayer& layer : frame.layers) {
            for (int i = 0; i < 8; ++i) Add(layer.list);
        }
    }

    void Change() {
        FrameLayer& layer = frame.layers[Pick(frame.layers.size())];
        switch (Pick(6)) {
            case 0:
                layer.blur = layer.blur > 0 ? 0 : 2;
                break;
            case 1:
                frame.size.width = frame.size.width == kSize.width ? 50 : kSize.width;
                break;
            // An emptied layer gets a new quad at once through the next case.
            case 2:
                layer.list = {};
                [[fallthrough]];
            case 3:
                return Add(layer.list);
            default:
                // Replaces a quad in place, so the number of quads stays the same and only the
                // contents tell the frames apart.
                if (!layer.list.quads.empty()) layer.list.quads[Pick(layer.list.quads.size())] = MakeOne();
        }
    }

    Frame frame{kSize, std::vector<FrameLayer>(3)};

private:
    // The count must not be zero, because the remainder would then be undefined.
    std::size_t Pick(std::size_t count) { return random_() % count; }
    Quad MakeOne() {
        // Corners reach 49 and sizes 59, so a quad can extend well beyond the frame of 60 by 40
        // and has to be cut off.
        const Vec2 corner(Pick(50), Pick(30)), size(5 + Pick(55), 5 + Pick(35));
        const std::array corners{corner, corner + Vec2(size.x, 0), corner + size, corner + Vec2(0, size.y)};
        return MakeQuad(corners, {0, 0, 1, 1}, Pick(2) ? 0xffffffff : 0x80402080);
    }
    void Add(DrawList& list) {
        // One of four values stands for no bitmap. A third of the quads are clipped, half of those
        // to a width of zero, where nothing may be drawn.
        const std::size_t bitmap = Pick(4);
        const auto clip = Pick(3) ? std::nullopt : std::optional(PixelRect{5, 5, Pick(2) ? 40 : 0, 30});
        list.Add(bitmap < 3 ? bitmaps_[bitmap] : nullptr, clip, MakeOne());
    }

    std::minstd_rand random_{7};
    std::vector<BitmapRef> bitmaps_;
};

TEST(Canvas, AReusedCanvasDrawsEachFrameLikeANewCanvas) {
    RandomFrame random;
    Canvas canvas;
    for (int i = 0; i < 400; ++i) {
        // Every third frame is the same as the one before, so drawing without a change is tested
        // as well.
        if (i % 3) random.Change();
        Canvas fresh;
        ASSERT_EQ(canvas.Draw(random.frame), fresh.Draw(random.frame)) << "frame " << i;
    }
}

// SDL's offscreen driver needs no display.
TEST(Canvas, DrawsTheSamePictureAsTheGpuRenderer) {
    const AllowedLeaks driversTables;
    if (SDL_VideoInit("offscreen") != 0) GTEST_SKIP() << SDL_GetError();
    SDL_Window* window = SDL_CreateWindow("", 0, 0, kSize.width, kSize.height, 0);
    std::unique_ptr<Renderer> device;
    RandomFrame random;
    for (int i = 0; i < 400; ++i) {
        if (i % 20 == 0) {  // a new renderer has to make all textures again
            // The old renderer has to go first, since SDL allows one renderer for a window.
            device = nullptr;
            device = Renderer::Make(window);
        }
        SDL_Renderer* renderer = SDL_GetRenderer(window);
        if (!renderer) GTEST_SKIP() << "no driver";
        random.Change();
        // Change may have made the frame narrower, but the window keeps its size.
        random.frame.size = kSize;
        device->Show(random.frame);
        Image shown(kSize.width, kSize.height);
        SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, shown.Row(0), kSize.width * 4);
        const bool isBlurred = std::ranges::any_of(random.frame.layers, std::identity(), &FrameLayer::blur);
        // Blurred frames may differ more, because the two ways of blurring don't round alike.
        EXPECT_TRUE(LooksLike(shown, Canvas().Draw(random.frame), isBlurred ? 4 : 0.2f)) << "frame " << i;
    }
    // The renderer must be gone before SDL shuts down its video part.
    device = nullptr;
    SDL_VideoQuit();
}

}  // namespace
