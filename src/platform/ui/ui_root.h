// The top of a tree of widgets: scales it, so that a layout is made for one size and fits any screen.
#pragma once

#include "platform/enum_names.h"
#include "platform/scene/object.h"

// What of the design size always fits the screen exactly.
enum class Fit { Inside, Width, Height };  // Inside: the side that leaves nothing out
BOOST_DESCRIBE_ENUM(Fit, Inside, Width, Height)

class UIRoot : public Component {
public:
    Vec2 DesignSize() const { return designSize_; }
    void SetDesignSize(Vec2 size);
    void SetFit(Fit fit);

    // The whole screen in units.
    Vec2 ActiveSize() const;
    float ActiveHeight() const { return ActiveSize().y; }
    float PixelsPerUnit() const;

    // The one that the object is below.
    static UIRoot* Of(const Object& object) { return object.Nearest<UIRoot>(); }

protected:
    void OnCreate() override { Apply(); }
    void OnUpdate() override { Apply(); }

private:
    void Apply();

    Vec2 designSize_{480, 854};
    Fit fit_ = Fit::Inside;
};
