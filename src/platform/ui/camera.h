// Draws all objects on its layers, wherever they are in the tree, on top of what cameras with a lower depth
// have drawn.
//
// Positions on the screen are in pixels from its lower left corner.
#pragma once

#include "platform/draw/painter.h"
#include "platform/ui/visible.h"

class Camera : public Visible {
public:
    static constexpr float kHeight = 2;  // height of the visible area, in units of the scene

    float Depth() const { return depth_; }
    void SetDepth(float depth);

    void SetLayers(std::vector<std::string> layers) { Change(layers_, std::move(layers)); }
    bool DrawsLayer(std::string_view layer) const;
    // The layers that can be touched; by default all of its layers.
    void SetTouchLayers(std::vector<std::string> layers) { touchLayers_ = std::move(layers); }
    bool TakesTouches(std::string_view layer) const;

    // The part of the screen that the camera fills, as shares of the screen's size. It may extend beyond the
    // screen.
    const Rect& Viewport() const { return viewport_; }
    void SetViewport(const Rect& viewport) { Change(viewport_, viewport); }

    // Blurs what this camera and those with a lower depth have drawn, by this many units of its UI root. 0:
    // no blur.
    float Blur() const { return blur_; }
    void SetBlur(float blur) { Change(blur_, blur); }
    // The colour that fills the camera's area before it draws. None: the area stays as it is.
    void SetBackground(std::optional<Color> color) { Change(background_, color); }
    const std::optional<Color>& Background() const { return background_; }

    Vec2 ToScreen(const Vec3& world) const;
    Rect ToScreen(const Object& object, const Rect& area) const;  // `area` is in the object's units
    Vec3 ToWorld(Vec2 screen) const;
    Rect ScreenArea() const;      // Viewport() in pixels
    float PixelsPerUnit() const;  // pixels for each unit of the scene

    // Converts an object's units to pixels from the upper left corner of the screen.
    PixelTransform PixelTransformOf(const Object& object) const;

    static Camera* Of(const Object& object);  // the camera that draws the object
    static std::vector<Camera*> AllActive();  // from back to front

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Matrix ViewMatrix() const;

    float depth_ = 0;
    std::vector<std::string> layers_{"UI"};
    std::optional<std::vector<std::string>> touchLayers_;
    Rect viewport_{0, 0, 1, 1};
    float blur_ = 0;
    std::optional<Color> background_;
};
