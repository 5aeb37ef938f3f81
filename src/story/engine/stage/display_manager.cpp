#include "story/engine/stage/display_manager.h"

#include "story/engine/site/config.h"
#include "story/engine/site/log.h"

namespace ScriptEngine {
namespace {

std::string ToText(const Rect& rect) {
    return fmt::format("({:.2f}, {:.2f}, {:.2f}, {:.2f})", rect.x, rect.y, rect.width, rect.height);
}

// The stage with its own shape in the middle of the screen. It may reach beyond it.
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
    if (Root && !cameras_.empty() && Root->ActiveSize() != screen_) Fit();
}

void DisplayManager::Fit() {
    screen_ = Root->ActiveSize();
    const Rect& base = Site::DisplayConfig::Instance().BasicSize;
    BackgroundRect = FitInto(screen_, base, fit_);
    Log::Info("real={} base={} fit={} > {}", ToText({0, 0, screen_.x, screen_.y}), ToText(base),
              ::EnumName(fit_), ToText(BackgroundRect));
    CameraRect = {BackgroundRect.x / screen_.x, BackgroundRect.y / screen_.y,
                  BackgroundRect.width / screen_.x, BackgroundRect.height / screen_.y};
    for (const Ref<Camera>& camera : cameras_) {
        if (camera) camera->SetViewport(CameraRect);
    }
    // The cameras stretch the stage to the screen's width, so that whatever stands on it goes by its basic
    // size.
    if (fit_ == DisplayFitCode::WIDTH) BackgroundRect = base;
}

}  // namespace ScriptEngine
