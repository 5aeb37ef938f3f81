/*
 * Calculates the pixel margins that place a web view relative to the largest centred box of given
 * proportions. Both functions start from FitBox; one then takes the view's size in design units,
 * the other insets the box by shares of its size.
 */
#include "shell/widgets/tc_web_view_utility.h"

#include "platform/draw/display.h"
#include "platform/scene/clock.h"

namespace {

constexpr Vec2 kDesign{480, 854};

// Returns the size of the largest box with these proportions that fits on the screen.
Vec2 FitBox(Vec2 screen, Vec2 ratio) {
    // The smaller factor wins, as the larger one would push the box over the other edge.
    const float scale = std::min(screen.x / ratio.x, screen.y / ratio.y);
    return ratio * scale;
}

}  // namespace

namespace Tacet::TcWebViewUtility {

WebView* CreateObject(std::function<void(const std::string&)> callback) {
    WebView* view = WebView::Create(fmt::format("TcWebViewObject_{}", Clock::Now()));
    view->message.Add(std::move(callback));
    return view;
}

Margins MarginsForSize(int aspectRatio_W, int aspectRatio_H, float viewHeight, float viewWidth,
                       float alignTop) {
    const PixelSize size = Display::Size();
    const Vec2 screen(size.width, size.height);
    const Vec2 unit = FitBox(screen, {aspectRatio_W, aspectRatio_H}) / kDesign;
    // On a screen of 960 x 1920 with the ratio 480:854, a unit is 2 pixels. A view of 400 x 700
    // units leaves bands of 80 and 260 pixels, and an alignTop of 30 makes the top 200 and the
    // bottom 320.
    const Vec2 band = (screen - Vec2(viewWidth, viewHeight) * unit) / 2.0f;
    const float shift = alignTop * unit.y;
    const int side = static_cast<int>(band.x);
    return {side, static_cast<int>(band.y - shift), side, static_cast<int>(band.y + shift)};
}

Margins MarginsForShares(int aspectRatio_W, int aspectRatio_H, float topMargin, float bottomMargin,
                         float widthMargin) {
    const PixelSize size = Display::Size();
    const Vec2 screen(size.width, size.height), box = FitBox(screen, {aspectRatio_W, aspectRatio_H});
    const Vec2 band = (screen - box) / 2.0f;
    const int side = static_cast<int>(band.x + box.x * widthMargin);
    return {side, static_cast<int>(band.y + box.y * topMargin), side,
            static_cast<int>(band.y + box.y * bottomMargin)};
}

}  // namespace Tacet::TcWebViewUtility
