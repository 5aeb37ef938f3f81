// The root of a tree of widgets. It scales them, so that a layout for one size fits any screen.
#pragma once

#include "platform/enum_names.h"
#include "platform/scene/object.h"

// Inside: the whole design is visible. Width, Height: the design fills the screen's width or height.
enum class Fit { Inside, Width, Height };
BOOST_DESCRIBE_ENUM(Fit, Inside, Width, Height)

class UIRoot : public Component {
public:
    Vec2 DesignSize() const { return designSize_; }
    void SetDesignSize(Vec2 size);  // the size for which the layout is made
    void SetFit(Fit fit);

    // The size of the whole screen, in units of this tree's widgets.
    Vec2 ScreenSize() const;
    float ScreenHeight() const { return ScreenSize().y; }
    float PixelsPerUnit() const;

    static UIRoot* Of(const Object& object) { return object.Nearest<UIRoot>(); }

protected:
    void OnCreate() override { Apply(); }
    void OnUpdate() override { Apply(); }

private:
    void Apply();

    Vec2 designSize_{480, 854};
    Fit fit_ = Fit::Inside;
};
