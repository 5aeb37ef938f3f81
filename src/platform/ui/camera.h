// Draws the objects on its layers, wherever they are in the tree, above what cameras of a lower depth have
// drawn.
//
// Places on the screen are in pixels from its lower left corner.
#pragma once

#include "platform/draw/painter.h"
#include "platform/ui/visible.h"

class Camera : public Visible {
public:
    static constexpr float kHeight = 2;  // of what it shows, in units of the world

    float Depth() const { return depth_; }
    void SetDepth(float depth);

    void SetLayers(std::vector<std::string> layers) { Change(layers_, std::move(layers)); }
    bool Sees(std::string_view layer) const;
    // Which of them can be touched; all, unless said otherwise.
    void SetTouchLayers(std::vector<std::string> layers) { touchLayers_ = std::move(layers); }
    bool TakesTouches(std::string_view layer) const;

    // The part of the screen that it fills, as shares of it. It may reach beyond the screen.
    const Rect& Viewport() const { return viewport_; }
    void SetViewport(const Rect& viewport) { Change(viewport_, viewport); }

    // Blurs what it and the cameras below it have drawn, by this many units of its UI root. 0: sharp.
    float Blur() const { return blur_; }
    void SetBlur(float blur) { Change(blur_, blur); }
    // Covers everything below it with a colour first.
    void SetBackground(std::optional<Color> color) { Change(background_, color); }
    const std::optional<Color>& Background() const { return background_; }

    Vec2 ToScreen(const Vec3& world) const;
    Rect ToScreen(const Object& object, const Rect& area) const;  // in the object's units
    Vec3 ToWorld(Vec2 screen) const;
    Rect ScreenArea() const;
    float PixelsPerUnit() const;  // of the world

    // From an object's units to pixels, counted from the upper left corner.
    PixelTransform PixelTransformOf(const Object& object) const;

    static Camera* Of(const Object& object);  // the one that draws it
    static std::vector<Camera*> InOrder();    // all that are active, from the back to the front

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Matrix View() const;

    float depth_ = 0;
    std::vector<std::string> layers_{"UI"};
    std::optional<std::vector<std::string>> touchLayers_;
    Rect viewport_{0, 0, 1, 1};
    float blur_ = 0;
    std::optional<Color> background_;
};
