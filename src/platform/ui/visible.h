// A component that is visible on the screen. When its fields change, it is drawn again.
#pragma once

#include "platform/scene/frames.h"
#include "platform/scene/object.h"

class Visible : public Component {
protected:
    void RequestRedraw() const {
        if (IsEnabledAndShown()) Frames::RequestDraw();
    }
    template <class T>
    void Change(T& field, std::type_identity_t<T> value) {
        if (field == value) return;
        field = std::move(value);
        RequestRedraw();
    }
};
