// A component whose fields show on the screen.
#pragma once

#include "platform/scene/frames.h"
#include "platform/scene/object.h"

class Visible : public Component {
protected:
    void Changed() const {  // it has to be drawn again
        if (IsEnabledAndShown()) Frames::RequestDraw();
    }
    template <class T>
    void Change(T& field, std::type_identity_t<T> value) {
        if (field == value) return;
        field = std::move(value);
        Changed();
    }
};
