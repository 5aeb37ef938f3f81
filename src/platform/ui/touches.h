// The fingers on the screen. The mouse counts as one while its button is pressed. Positions are in pixels
// from the lower left corner.
#pragma once

#include "platform/enum_names.h"
#include "platform/scene/event.h"
#include "platform/scene/geometry.h"

class Camera;
class TouchArea;

enum class Axis { Horizontal, Vertical };
BOOST_DESCRIBE_ENUM(Axis, Horizontal, Vertical)

struct Touch {
    enum class Phase { Began, Moved, Resting, Ended, Cancelled };  // Resting: hasn't moved in this frame

    int finger = 0;
    Phase phase = Phase::Began;
    Vec2 start{0}, position{0};
    Vec2 delta{0};                  // since the last frame
    bool mayTap = true;             // lifting the finger now would be a tap
    std::optional<Axis> dragAxis;   // direction in which the drag began; none before a drag
    Ref<TouchArea> area;            // on which the touch began
    std::optional<Vec2> areaStart;  // position of that area at the start
    bool isPressSent = false;       // whether that area's `press` has fired
    Ref<Camera> camera;             // shows that area

    bool IsDown() const { return phase < Phase::Ended; }
};

namespace Touches {

// Input from the window, or from tests. It takes effect in the next frame.
void Press(int finger, Vec2 position);
void Move(int finger, Vec2 position);
void Release(int finger, Vec2 position);
void Cancel();              // ends all touches without a tap
void Hover(Vec2 position);  // the mouse moved without a pressed button

void Dispatch();  // calls the handlers of all touches; called once in each frame

// All current touches, and those that end in this frame.
const std::vector<Touch>& All();
// The touch whose handlers are running, or null.
const Touch* Current();
void ForbidTap(int finger);  // lifting this finger won't be a tap, for example because it has stopped a list
Vec2 PointerPosition();      // last position of the mouse or a finger

// The handlers for all touches on the screen, called when a touch begins, moves or ends, before its touch
// area is informed. They may be added or removed while it fires.
Event<const Touch&>& Handlers();

// The area that a finger at this position would touch.
TouchArea* FindArea(Vec2 position);
// Whether a tap would count that begins now at this position, in this area. The second tap of a double tap
// doesn't count if something else has appeared there, because the reader hasn't seen it yet.
bool AcceptsTap(const TouchArea* area, Vec2 position);

}  // namespace Touches
