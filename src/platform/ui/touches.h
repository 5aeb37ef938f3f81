// Fingers on the screen; the mouse counts as one while its button is down. Places are in pixels from the
// lower left corner.
#pragma once

#include "platform/enum_names.h"
#include "platform/scene/event.h"
#include "platform/scene/geometry.h"

class Camera;
class TouchArea;

enum class Axis { Horizontal, Vertical };
BOOST_DESCRIBE_ENUM(Axis, Horizontal, Vertical)

struct Touch {
    enum class Phase { Began, Moved, Resting, Ended, Cancelled };

    int finger = 0;
    Phase phase = Phase::Began;
    Vec2 start{0}, position{0};
    Vec2 delta{0};                  // since the frame before
    bool mayTap = true;             // it has hardly moved
    std::optional<Axis> drag;       // the axis along which it began to drag; fixed from then on
    Ref<TouchArea> area;            // that it began on
    std::optional<Vec2> areaStart;  // where that stood then
    bool isPressSent = false;       // there
    Ref<Camera> camera;             // that shows the area

    bool IsDown() const { return phase < Phase::Ended; }
};

namespace Touches {

// Where events come from: the window, or a test. They take effect with the next frame.
void Press(int finger, Vec2 position);
void Move(int finger, Vec2 position);
void Release(int finger, Vec2 position);
void Cancel();
void Hover(Vec2 position);  // the mouse, no button being down

void Dispatch();  // the step of the frame

// This frame's, those that have just ended included.
const std::vector<Touch>& All();
// The one whose handlers are running.
const Touch* Current();
void ForbidTap(int finger);  // it isn't a tap: it has stopped a list, say
Vec2 Pointer();              // where the mouse or the last finger is or was

// Called for each touch of each frame, before any touch area is. The list may be changed while it runs.
Event<const Touch&>& Handlers();

// The area that a finger at this place would touch.
TouchArea* FindArea(Vec2 position);

}  // namespace Touches
