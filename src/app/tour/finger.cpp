#include "app/tour/finger.h"

#include <thread>

#include "platform/scene/frames.h"
#include "platform/scene/pending_work.h"
#include "platform/ui/on_screen.h"
#include "platform/web/web_view.h"

namespace {

// Real time that passes in each frame. The app's clock runs as fast as the machine allows, but films need
// some real time, and web pages need more.
constexpr std::chrono::milliseconds kBreak{1}, kBreakWithPage{10};

void Tick() {
    Frames::Tick();
    PendingWork::Await();
    std::this_thread::sleep_for(Object::FindFirst<WebView>() ? kBreakWithPage : kBreak);
}

}  // namespace

namespace Finger {

void Wait(float seconds) {
    for (float passed = 0; passed < seconds; passed += Frames::kTickSeconds) Tick();
}

void WaitUntilStill(const Object& object) {
    constexpr float kGlance = 0.2f;  // seconds between two checks
    constexpr int kGlances = 25;     // most checks; a limit is needed, because some objects never stop moving
    const Ref<Object> seen(&object);  // the object may be destroyed in the meantime
    Vec3 before(NAN);
    for (int i = 0; i < kGlances && seen && before != seen->WorldPosition(); ++i) {
        before = seen->WorldPosition();
        Wait(kGlance);
    }
}

void Tap(Vec2 place) {
    Touches::Press(0, place);
    Tick();
    Touches::Release(0, place);
    Tick();
}

void TapTwice(Vec2 place) {
    for (int i = 0; i < 2; ++i) {
        Touches::Press(0, place);
        Frames::Tick();  // unlike Tick() in this file, doesn't wait for pending work, such as replies
        Touches::Release(0, place);
        Frames::Tick();
    }
}

bool Tap(const Object& object) {
    if (!OnScreen::FindTapArea(object)) return false;
    Tap(*OnScreen::PlaceOf(object));
    return true;
}

void Drag(Vec2 from, Vec2 way) {
    constexpr int kSteps = 10;
    constexpr float kHold = 0.2f;  // seconds before the finger is lifted
    Touches::Press(0, from);
    Tick();
    for (int i = 1; i <= kSteps; ++i) {
        Touches::Move(0, from + way * (static_cast<float>(i) / kSteps));
        Tick();
    }
    Wait(kHold);
    Touches::Release(0, from + way);
    Tick();
}

}  // namespace Finger
