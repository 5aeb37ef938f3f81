#include "story/engine/stage/display_manager.h"

#include "story/engine/site/config.h"
#include "story/engine/site/log.h"

namespace ScriptEngine {
namespace {

std::string ToText(const Rect& rect) {
    return fmt::format("({:.2f}, {:.2f}, {:.2f}, {:.2f})", rect.x, rect.y, rect.width, rect.height);
}

// Centres the stage on the screen. With WIDTH or HEIGHT it keeps its aspect ratio, and may exceed the screen.
Rect FitInto(Vec2 screen, const Rect& base, DisplayFitCode fit) {
    Vec2 size = screen;
    if (fit == DisplayFitCode::WIDTH) size.y = screen.x * base.height / base.width;
    if (fit == DisplayFitCode::HEIGHT) size.x = screen.y * base.width / base.height;
    const Vec2 corner = (screen - size) / 2.0f;
    return {corner.x, corner.y, size.x, size.y};
}

}  // namespace

void DisplayManager::Adjust(const Config& config, const std::vector<Camera*>& cameras) {
    fit_ = config.DisplayFit;
    cameras_.assign(cameras.begin(), cameras.end());
    if (Root) Fit();
}

void DisplayManager::OnUpdate() {
    if (Root && !cameras_.empty() && Root->ScreenSize() != fittedScreen_) Fit();
}

void DisplayManager::Fit() {
    fittedScreen_ = Root->ScreenSize();
    const Rect& base = Site::DisplayConfig::Instance().BasicSize;
    const Rect fitted = FitInto(fittedScreen_, base, fit_);
    Log::Info("real={} base={} fit={} > {}", ToText({0, 0, fittedScreen_.x, fittedScreen_.y}), ToText(base),
              ::EnumName(fit_), ToText(fitted));
    // With WIDTH, the cameras already scale the stage to the screen, so in layout units it keeps its basic
    // size.
    BackgroundRect = fit_ == DisplayFitCode::WIDTH ? base : fitted;
    CameraRect = {fitted.x / fittedScreen_.x, fitted.y / fittedScreen_.y, fitted.width / fittedScreen_.x,
                  fitted.height / fittedScreen_.y};
    for (const Ref<Camera>& camera : cameras_) {
        if (camera) camera->SetViewport(CameraRect);
    }
}

}  // namespace ScriptEngine
