// Finds what the reader can see and touch at the moment: visible texts, and the target of a tap. For the
// handling of touches, for tests and for automated runs.
#pragma once

#include "platform/ui/label.h"
#include "platform/ui/touches.h"

namespace OnScreen {

// The middle of the object's touch area or widget, in pixels from the lower left corner. None if no camera
// shows it.
std::optional<Vec2> PlaceOf(const Object& object);
// Whether the area is now more than half a fingertip away from `from`.
bool HasMoved(const TouchArea* area, std::optional<Vec2> from);

// All labels that are completely faded in.
std::vector<Label*> VisibleLabels();
Label* FindLabel(const std::function<bool(std::string_view)>& isWanted);

// The touch area that a tap on this object would hit. It belongs to the object or to one above it, such as
// the button of a caption. Null if another area covers it, if it is outside the screen, or if it ignores
// taps at the moment.
TouchArea* FindTapArea(const Object& object);

// Whether something else, such as a popup, covers the middle of the object.
bool IsCovered(const Object& object);

// A fingertip's width in pixels: the smallest width and height of a button's touch area, unless other buttons
// are too near.
float FingerWidth(const Object& button);

// All components of a type that can be tapped now, also as part of a button.
template <class T>
std::vector<T*> AllTappable() {
    std::vector<T*> found;
    for (const Object* root : ObjectLife::Roots()) {
        for (T* each : root->All<T>()) {
            if (FindTapArea(each->Host())) found.push_back(each);
        }
    }
    return found;
}

}  // namespace OnScreen
