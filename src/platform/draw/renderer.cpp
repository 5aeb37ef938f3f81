/*
 * Shows frames through SDL's renderer, or draws them in memory and copies them to the window's
 * surface. Renderer::Make decides this once for a window. On the first path, the batches of each
 * layer become triangles, with textures that stay attached to their bitmaps between frames. If a
 * layer asks for blur, the whole frame is drawn into a texture first, because the window itself
 * can't be read back as a source. On the second path, Canvas draws the frame and only the changed
 * part is copied.
 */
#include "platform/draw/renderer.h"

#include <SDL.h>

#include "platform/draw/canvas.h"
#include "platform/log.h"
#include "platform/scene/main_thread.h"

namespace {

struct Destroy {
    void operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
    void operator()(SDL_Renderer* renderer) const { SDL_DestroyRenderer(renderer); }
};
using Texture = std::unique_ptr<SDL_Texture, Destroy>;
using SdlRenderer = std::unique_ptr<SDL_Renderer, Destroy>;

// For colours that are premultiplied by alpha.
SDL_BlendMode OverMode() {
    // The result is source + target * (1 - alpha). White at half opacity is stored as 128, 128,
    // 128 and gives 128 over black. SDL's usual blending would multiply by alpha once more and
    // give about 64.
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

class GpuRenderer final : public Renderer {
public:
    explicit GpuRenderer(SdlRenderer renderer) : renderer_(std::move(renderer)) {}

    void Show(const Frame& frame) override {
        const bool isBlurred =
            std::ranges::any_of(frame.layers, [](const FrameLayer& layer) { return layer.blur > 0; });
        if (isBlurred) PrepareScene(frame.size);
        // A null target is the window.
        SDL_SetRenderTarget(renderer_.get(), isBlurred ? scene_.get() : nullptr);
        SDL_SetRenderDrawColor(renderer_.get(), 0, 0, 0, 255);
        SDL_RenderClear(renderer_.get());
        for (const FrameLayer& layer : frame.layers) {
            Draw(layer.list);
            // Blurs all that has been drawn so far, including the layers below. Later layers are
            // drawn over it and stay sharp.
            if (layer.blur > 0) Blur(layer.blur);
        }
        if (isBlurred) {
            SDL_SetRenderTarget(renderer_.get(), nullptr);
            SDL_RenderCopy(renderer_.get(), scene_.get(), nullptr, nullptr);
        }
        SDL_RenderPresent(renderer_.get());
    }

private:
    void Draw(const DrawList& list) {
        // Batches are consecutive ranges of the quads, and each stores only its end: ends of 4 and
        // 10 mean quads 0 to 3 and 4 to 9. So begin must advance even if a batch isn't drawn.
        std::size_t begin = 0;
        for (const Batch& batch : list.batches) {
            if (batch.clip) {
                const SDL_Rect clip{batch.clip->left, batch.clip->top, batch.clip->right - batch.clip->left,
                                    batch.clip->bottom - batch.clip->top};
                SDL_RenderSetClipRect(renderer_.get(), &clip);
            }
            SDL_Texture* texture = batch.bitmap ? Upload(*batch.bitmap) : nullptr;
            // A batch whose texture couldn't be made is left out. Without the texture, its quads
            // would appear as plain coloured areas.
            if (texture || !batch.bitmap) DrawQuads({list.quads.data() + begin, batch.end - begin}, texture);
            if (batch.clip) SDL_RenderSetClipRect(renderer_.get(), nullptr);
            begin = batch.end;
        }
    }

    void DrawQuads(std::span<const Quad> quads, SDL_Texture* texture) {
        vertices_.clear();
        indices_.clear();
        for (const Quad& quad : quads) {
            const int first = static_cast<int>(vertices_.size());
            // Two triangles share the corners 0 and 2, so four vertices are enough. The second
            // quad starts at 4 and gets 4, 5, 6, 4, 6, 7. The corners must follow each other
            // around the quad.
            for (const int corner : {0, 1, 2, 0, 2, 3}) indices_.push_back(first + corner);
            for (const Vertex& corner : quad) {
                // Takes one byte from a colour with alpha on top: 0x80800000, red at half opacity,
                // gives red 128, green 0, blue 0 and alpha 128.
                const auto part = [&](int shift) { return static_cast<Uint8>(corner.color >> shift & 0xff); };
                vertices_.push_back({{corner.at.x, corner.at.y},
                                     {part(16), part(8), part(0), part(24)},
                                     {corner.texel.x, corner.texel.y}});
            }
        }
        // Applies to quads without a texture. Textures bring their own blend mode from
        // MakeTexture.
        SDL_SetRenderDrawBlendMode(renderer_.get(), OverMode());
        SDL_RenderGeometry(renderer_.get(), texture, vertices_.data(), static_cast<int>(vertices_.size()),
                           indices_.data(), static_cast<int>(indices_.size()));
    }

    SDL_Texture* Upload(const Bitmap& bitmap) {
        Bitmap::TextureCopy& copy = bitmap.textureCopy;
        // True if the bitmap has no texture yet, or one from a renderer that no longer exists or
        // isn't this one. The deleter holds the renderer weakly, so that a bitmap can outlive it.
        if (copy.renderer.lock() != renderer_) {
            // The last reference to the texture may be released on another thread.
            const auto end = [renderer = std::weak_ptr(renderer_)](SDL_Texture* texture) {
                if (renderer.expired()) return;  // the texture was destroyed with it
                // SDL's renderer may be used on the main thread only. The renderer can end before
                // the posted call runs, so this is checked again there.
                MainThread::Post([=] {
                    if (!renderer.expired()) SDL_DestroyTexture(texture);
                });
            };
            Texture texture = MakeTexture(SizeFor(bitmap), SDL_TEXTUREACCESS_STATIC);
            // Marks all rows as changed, so that the new texture is filled below. Replacing the
            // copy also releases the previous texture.
            copy = {renderer_, {texture.release(), end}, 0, bitmap.Height()};
        }
        auto* texture = static_cast<SDL_Texture*>(copy.texture.get());
        if (copy.firstRow < copy.endRow) {
            Update(texture, bitmap);
            // Leaves an empty range, such as 100 to 0 for a height of 100, so the next call
            // uploads nothing unless rows are marked as changed again.
            copy.firstRow = bitmap.Height();
            copy.endRow = 0;
        }
        return texture;
    }

    // Graphics drivers limit the size of textures.
    PixelSize SizeFor(const Bitmap& bitmap) const {
        SDL_RendererInfo info;
        SDL_GetRendererInfo(renderer_.get(), &info);
        // Each side is limited separately, so the proportions may change. The quads still fit,
        // because SDL takes texture coordinates as shares of the width and height.
        return {std::min(bitmap.Width(), info.max_texture_width),
                std::min(bitmap.Height(), info.max_texture_height)};
    }

    void Update(SDL_Texture* texture, const Bitmap& bitmap) {
        const PixelSize size = SizeFor(bitmap);
        // Rows of the bitmap don't match rows of a smaller texture, so a change of any row uploads
        // the whole picture again.
        if (size != PixelSize{bitmap.Width(), bitmap.Height()}) {
            const Image smaller = bitmap.Pixels().Resized(size.width, size.height);
            SDL_UpdateTexture(texture, nullptr, smaller.Row(0), size.width * 4);
            return;
        }
        // Rows 10 to 14, with the end excluded, give a rectangle at y 10 with height 4. Upload
        // calls this only if the range isn't empty.
        const SDL_Rect changed{0, bitmap.textureCopy.firstRow, size.width,
                               bitmap.textureCopy.endRow - bitmap.textureCopy.firstRow};
        SDL_UpdateTexture(texture, &changed, bitmap.Pixels().Row(changed.y), size.width * 4);
    }

    Texture MakeTexture(PixelSize size, SDL_TextureAccess access) {
        Texture texture(
            SDL_CreateTexture(renderer_.get(), SDL_PIXELFORMAT_ARGB8888, access, size.width, size.height));
        // Blur needs linear filtering, because it shifts copies by fractions of a pixel.
        SDL_SetTextureScaleMode(texture.get(), SDL_ScaleModeLinear);
        SDL_SetTextureBlendMode(texture.get(), OverMode());
        return texture;
    }

    void PrepareScene(PixelSize size) {
        if (scene_ && sceneSize_ == size) return;
        sceneSize_ = size;
        scene_ = MakeTexture(size, SDL_TEXTUREACCESS_TARGET);
        // Rounded up, so that a side of 101 becomes 51 and a side of 1 doesn't become 0.
        for (Texture& half : halves_)
            half = MakeTexture({(size.width + 1) / 2, (size.height + 1) / 2}, SDL_TEXTUREACCESS_TARGET);
    }

    // Shrinks the picture to half its size, then blurs it in three steps. Each step mixes it with copies that
    // are shifted, further each time.
    void Blur(float pixels) {
        // The variances of successive blurs add up. kOfHalving is the variance of shrinking and enlarging the
        // picture. kOfCopies is that of the three steps, if the first one shifts the copies by 1: four of
        // five copies are shifted, by pixels of the small picture, which are twice as wide.
        constexpr float kOfHalving = 2.5f, kOfCopies = 4 * 0.8f * (1 * 1 + 2 * 2 + 3 * 3);
        // kOfCopies is 44.8. A blur of 10 gives sqrt(97.5 / 44.8), about 1.48, so the steps shift
        // by 1.48, 2.95 and 4.43. Below about 1.58 the shift is 0, and only the halving blurs.
        const float apart = std::sqrt(std::max(0.0f, pixels * pixels - kOfHalving) / kOfCopies);
        // Shifts are in pixels of the target, so 0.25 is half a pixel of the scene.
        Copy(scene_.get(), halves_[0].get(), 0.25f);
        for (int i = 1; i <= 3; ++i) {
            Copy(halves_[0].get(), halves_[1].get(), apart * static_cast<float>(i));
            // A texture can't be source and target at once. After the swap, the newest result is
            // in halves_[0], where the next step and the final copy read it.
            std::swap(halves_[0], halves_[1]);
        }
        // The scene stays the target afterwards, because Show draws the next layer into it.
        SDL_SetRenderTarget(renderer_.get(), scene_.get());
        SDL_RenderCopy(renderer_.get(), halves_[0].get(), nullptr, nullptr);
    }

    // Draws the mean of five copies: one in its place, and four that are shifted diagonally.
    void Copy(SDL_Texture* from, SDL_Texture* to, float apart) {
        int width = 0, height = 0;
        SDL_QueryTexture(to, nullptr, nullptr, &width, &height);
        SDL_SetRenderTarget(renderer_.get(), to);
        constexpr std::array kPlaces{Vec2(0, 0), Vec2(-1, -1), Vec2(1, -1), Vec2(-1, 1), Vec2(1, 1)};
        for (std::size_t i = 0; i < kPlaces.size(); ++i) {
            // Keeps a running mean: copy n gets the share 1/n, and what is there keeps the rest.
            // After two copies each has 1/2; the third takes 1/3 and leaves them 2/3 of 1/2, also
            // 1/3. The first has the full share, so the target needn't be cleared.
            const auto share = static_cast<Uint8>(255 / (i + 1));
            // Colours are premultiplied, so they must shrink together with alpha.
            SDL_SetTextureColorMod(from, share, share, share);
            SDL_SetTextureAlphaMod(from, share);
            const SDL_FRect place{kPlaces[i].x * apart, kPlaces[i].y * apart, static_cast<float>(width),
                                  static_cast<float>(height)};
            SDL_RenderCopyF(renderer_.get(), from, nullptr, &place);
        }
        // The same textures are later copied at full strength, so the shares mustn't remain set.
        SDL_SetTextureColorMod(from, 255, 255, 255);
        SDL_SetTextureAlphaMod(from, 255);
    }

    // Shared only so that the deleters of textures can hold it weakly. It must stay above the
    // textures below: members are destroyed in reverse order, and SDL destroys a renderer's
    // textures with it.
    std::shared_ptr<SDL_Renderer> renderer_;
    std::vector<SDL_Vertex> vertices_;
    std::vector<int> indices_;
    Texture scene_;
    PixelSize sceneSize_;
    std::array<Texture, 2> halves_;  // the blurred picture, and the target for the next step
};

class MemoryRenderer final : public Renderer {
public:
    explicit MemoryRenderer(SDL_Window* window) : window_(window) {
        // Otherwise SDL would emulate a graphics processor to copy the pixels to the window.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    }

    void Show(const Frame& frame) override {
        const Image& image = canvas_.Draw(frame);
        SDL_Surface* surface = SDL_GetWindowSurface(window_);
        if (!surface) return;
        // SDL makes a new surface when the window's size changes. It lacks the earlier frames, so
        // the whole image is copied, not just the changes.
        const bool isNew = std::exchange(surface_, surface) != surface;
        const PixelRect part = isNew ? PixelRect{0, 0, image.width, image.height} : canvas_.ChangedArea();
        // The image and the surface may differ in size, so the part is cut to what the surface can
        // hold.
        Copy(image, part.Intersect({0, 0, surface->w, surface->h}), *surface);
        SDL_UpdateWindowSurface(window_);
    }

private:
    static void Copy(const Image& image, const PixelRect& part, SDL_Surface& surface) {
        if (part.IsEmpty()) return;
        // Rows of the surface are pitch bytes apart, which may be more than their pixels need.
        auto* to = static_cast<Uint8*>(surface.pixels) + part.top * surface.pitch +
                   part.left * surface.format->BytesPerPixel;
        SDL_ConvertPixels(part.right - part.left, part.bottom - part.top, SDL_PIXELFORMAT_ARGB8888,
                          image.Row(part.top) + part.left, image.width * 4, surface.format->format, to,
                          surface.pitch);
    }

    SDL_Window* window_;
    SDL_Surface* surface_ = nullptr;  // the window's surface in the last frame
    Canvas canvas_;
};

// Looks for device files only, because loading a driver takes longer than the rest of the app's start.
bool MayHaveGraphicsProcessor() {
#if defined(__linux__) && !defined(__ANDROID__)
    return std::ranges::any_of(std::array{"/dev/dri", "/dev/nvidiactl", "/dev/mali0"},
                               [](const char* device) { return std::filesystem::exists(device); });
#else
    return true;
#endif
}

// Machines without a graphics processor may emulate one, which is many times slower than drawing in memory.
bool IsEmulated() {
    using GetString = const unsigned char* (*)(unsigned int);
    constexpr unsigned int kRendererName = 0x1F01;
    // SDL's renderer may use another interface than OpenGL. Then there is no context to ask, and
    // it counts as not emulated.
    if (!SDL_GL_GetCurrentContext()) return false;
    const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    const unsigned char* text = getString ? getString(kRendererName) : nullptr;
    const std::string_view name = text ? reinterpret_cast<const char*>(text) : "";
    return std::ranges::any_of(std::array{"llvmpipe", "softpipe", "Software", "SwiftShader"},
                               [name](const char* emulator) { return name.find(emulator) != name.npos; });
}

}  // namespace

std::unique_ptr<Renderer> Renderer::Make(SDL_Window* window) {
    // Wayland needs a graphics processor, but an emulated one is enough. Tests of this case use the offscreen
    // driver.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    const bool acceptsEmulated = driver == "wayland" || driver == "offscreen";
    if (acceptsEmulated || MayHaveGraphicsProcessor()) {
        // If it is refused below, it is destroyed at the end of this block, before MemoryRenderer
        // uses the window's surface. SDL doesn't support both for one window.
        SdlRenderer renderer(
            SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC));
        // IsEmulated must come after the renderer is created, because it asks that renderer's
        // OpenGL context. Setting the blend mode tests whether the driver supports it, as all
        // drawing here depends on it.
        if (renderer && (acceptsEmulated || !IsEmulated()) &&
            SDL_SetRenderDrawBlendMode(renderer.get(), OverMode()) == 0) {
            return std::make_unique<GpuRenderer>(std::move(renderer));
        }
    }
    Log::Info("Drawing without a graphics processor");
    return std::make_unique<MemoryRenderer>(window);
}
