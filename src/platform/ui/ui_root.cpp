/*
 * Scales the root object so that the camera's fixed height shows as many design units as the fit
 * gives the screen.
 */
#include "platform/ui/ui_root.h"

#include "platform/draw/display.h"
#include "platform/scene/component_types.h"
#include "platform/ui/camera.h"

void UIRoot::SetDesignSize(Vec2 size) {
    designSize_ = size;
    Apply();
}

void UIRoot::SetFit(Fit fit) {
    fit_ = fit;
    Apply();
}

float UIRoot::PixelsPerUnit() const {
    const PixelSize screen = Display::Size();
    const float byWidth = static_cast<float>(screen.width) / designSize_.x;
    const float byHeight = static_cast<float>(screen.height) / designSize_.y;
    // With the default design of 480 x 854, a screen of 1080 x 2400 gives 2.25 by width and 2.81
    // by height. Inside takes 2.25.
    return fit_ == Fit::Width ? byWidth : fit_ == Fit::Height ? byHeight : std::min(byWidth, byHeight);
}

Vec2 UIRoot::ScreenSize() const {
    const PixelSize screen = Display::Size();
    return Vec2(screen.width, screen.height) / PixelsPerUnit();
}

void UIRoot::Apply() { Host().SetScale(Camera::kHeight / ScreenHeight()); }

static const auto type = ComponentType<UIRoot>("UIRoot").Field("design", &UIRoot::SetDesignSize);
