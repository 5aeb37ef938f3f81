// What a reader can see and touch at this moment: visible texts, and what a tap would hit. For tests and the
// tour.
#pragma once

#include "platform/ui/label.h"
#include "platform/ui/touches.h"

namespace OnScreen {

// The middle of its touch area or widget, in pixels from the lower left corner. Nothing where no camera shows
// it.
std::optional<Vec2> PlaceOf(const Object& object);
// Whether it stands more than half a fingertip from there.
bool HasMoved(const TouchArea* area, std::optional<Vec2> from);

// The labels that are there to read, fully faded in.
std::vector<Label*> Texts();
Label* FindText(const std::function<bool(std::string_view)>& isWanted);

// What a finger on this object would touch, if that is the object itself or something that it belongs to,
// such as the button of a caption. Null where something else is in the way, the place is off the screen, or
// nobody could have read yet what is there.
TouchArea* AreaOf(const Object& object);

// Something else has come to lie over its middle, a popup say.
bool IsCovered(const Object& object);

// The smallest width and height, in pixels, of a button's touch area, unless other buttons are too near.
float FingerWidth(const Object& button);

// All components of a type that a finger can touch now, also as part of a button.
template <class T>
std::vector<T*> InReach() {
    std::vector<T*> found;
    for (const Object* root : ObjectLife::Roots()) {
        for (T* each : root->All<T>()) {
            if (AreaOf(each->Host())) found.push_back(each);
        }
    }
    return found;
}

}  // namespace OnScreen
