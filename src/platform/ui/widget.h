// A visible object with a size. Derived types draw it.
#pragma once

#include "platform/draw/painter.h"
#include "platform/enum_names.h"
#include "platform/scene/event.h"
#include "platform/ui/visible.h"

// The point of a widget that is at its object's position.
enum class Pivot { Center, Left, Right, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight };
BOOST_DESCRIBE_ENUM(Pivot, Center, Left, Right, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight)

Vec2 PivotShare(Pivot pivot);  // its position in the widget: shares of width and height, from the lower left

class Widget : public Visible {
public:
    virtual Vec2 Size() const { return size_; }
    void SetSize(Vec2 size) { Change(size_, size); }
    void SetWidth(float width) { SetSize({width, size_.y}); }
    void SetHeight(float height) { SetSize({size_.x, height}); }

    Pivot GetPivot() const { return pivot_; }
    void SetPivot(Pivot pivot) { Change(pivot_, pivot); }
    Rect Bounds() const;  // in the object's units, around its position

    const Color& GetColor() const { return color_; }
    void SetColor(const Color& color) { Change(color_, color); }
    float Alpha() const { return color_.alpha; }
    void SetAlpha(float alpha) { SetColor(color_.WithAlpha(alpha)); }
    // The alpha on the screen: multiplied by those of all widgets and panels above it in the object tree, or
    // 0 if it's hidden.
    float ShownAlpha() const;

    // Within a panel, widgets with a higher depth are drawn on top.
    int Depth() const { return depth_; }
    void SetDepth(int depth) { Change(depth_, depth); }

    // Fires each time a camera has drawn the widget on the screen.
    Event<> seen;

    // Don't apply the widget's own alpha, because the painter does.
    virtual void Paint([[maybe_unused]] Painter& painter) {}

private:
    Vec2 size_{0};
    Pivot pivot_ = Pivot::Center;
    Color color_ = kWhite;
    int depth_ = 0;
};

float ShownAlpha(const Object& object);
