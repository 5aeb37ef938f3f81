#include "platform/ui/touches.h"

#include "platform/draw/display.h"
#include "platform/log.h"
#include "platform/run_state.h"
#include "platform/scene/clock.h"
#include "platform/ui/button.h"
#include "platform/ui/keyboard.h"
#include "platform/ui/lists/draggable.h"
#include "platform/ui/on_screen.h"
#include "platform/ui/scene_snapshot.h"
#include "platform/ui/tap_delay.h"

namespace {

constexpr float kTapReach = 1.0f / 40;  // share of the screen's shorter side: after a longer way it's a drag
constexpr double kDoubleTap = 0.5;      // seconds from the end of the first tap to the second

struct Input {
    enum class Kind { Press, Move, Release, Cancel };
    Kind kind;
    int finger;
    Vec2 position;
};

struct Tap {
    Vec2 position{0};
    Ref<TouchArea> area;
    double time = 0;
};

struct State {
    std::vector<Tap> recentTaps;  // taps that did something; they count for half a second
    std::vector<Input> waiting;
    std::vector<Touch> touches;
    Vec2 pointer{0};
    Event<const Touch&> handlers;
    const Touch* current = nullptr;
    bool hasHovered = false;
    Ref<TouchArea> hovered;
};
RunState<State> state;

Touch* Find(int finger) {
    const auto found = std::ranges::find(state->touches, finger, &Touch::finger);
    return found == state->touches.end() ? nullptr : &*found;
}

// A trembling finger can still tap if nothing can be dragged in its direction.
bool IsTrembling(const Touch& touch) {
    const TouchArea* area = touch.area.Get();
    return area && !Draggable::Find(touch) &&
           glm::distance(touch.position, touch.start) <= OnScreen::FingerWidth(area->Host()) / 2;
}

Touch Begin(const Input& press) {
    Touch touch{.finger = press.finger, .start = press.position, .position = press.position};
    Camera* camera = nullptr;
    touch.area = SceneSnapshot().FindArea(touch.start, camera);
    touch.camera = camera;
    if (touch.area) touch.areaStart = OnScreen::PlaceOf(touch.area->Host());
    touch.mayTap = Touches::AcceptsTap(touch.area.Get(), touch.start);
    return touch;
}

// Returns false if the event must wait for the next frame. A touch begins or ends only once per frame, so
// that no handler misses it.
bool Take(const Input& input) {
    Touch* touch = Find(input.finger);
    if (input.kind == Input::Kind::Press) {
        if (!touch) {
            state->touches.push_back(Begin(input));
            return true;
        }
        // The system has ended the last touch without an event.
        if (touch->phase != Touch::Phase::Began && touch->IsDown()) touch->phase = Touch::Phase::Cancelled;
        return false;
    }
    if (!touch) return true;
    if (touch->phase == Touch::Phase::Began || !touch->IsDown()) return false;
    touch->delta += input.position - touch->position;
    touch->position = input.position;
    const PixelSize screen = Display::Size();
    const auto side = static_cast<float>(std::min(screen.width, screen.height));
    const Vec2 way = glm::abs(touch->position - touch->start);
    if (!touch->dragAxis && glm::length(way) > side * kTapReach)
        touch->dragAxis = way.x > way.y ? Axis::Horizontal : Axis::Vertical;
    if (touch->dragAxis && !IsTrembling(*touch)) touch->mayTap = false;
    touch->phase = input.kind == Input::Kind::Move      ? Touch::Phase::Moved
                   : input.kind == Input::Kind::Release ? Touch::Phase::Ended
                                                        : Touch::Phase::Cancelled;
    return true;
}

void TakeInput() {
    std::erase_if(state->touches, [](const Touch& touch) { return !touch.IsDown(); });
    for (Touch& touch : state->touches) {
        touch.phase = Touch::Phase::Resting;
        touch.delta = {};
        if (OnScreen::HasMoved(touch.area.Get(), touch.areaStart)) touch.mayTap = false;
    }
    std::vector<Input> later;
    for (const Input& input : std::exchange(state->waiting, {})) {
        const bool mustWait = std::ranges::find(later, input.finger, &Input::finger) != later.end();
        if (mustWait || !Take(input)) later.push_back(input);
    }
    state->waiting.insert(state->waiting.begin(), later.begin(), later.end());
}

// Whether to fire the area's `press` now: at the start of a touch that can become a tap, or when a drag
// begins on an area that handles drags.
bool MustSendPress(const Touch& touch) {
    const TouchArea* area = touch.area.Get();
    if (!area || touch.isPressSent) return false;
    if (touch.phase == Touch::Phase::Began) return touch.mayTap && area->ReactsToTaps();
    return touch.dragAxis && !area->drag.IsEmpty();
}

// Whether this was a tap that did something. Its area may have moved away or disappeared when it was pressed.
bool HasActed(const Touch& touch) {
    if (touch.phase != Touch::Phase::Ended || !touch.isPressSent || Draggable::Find(touch)) return false;
    const TouchArea* area = touch.area.Get();
    const auto* button = area ? area->Get<Button>() : nullptr;
    // A button acts when the finger is lifted. If it has already moved away, the tap did nothing.
    if (button) return button->IsEnabled() && touch.mayTap;
    return !area || touch.mayTap || OnScreen::HasMoved(area, touch.areaStart);
}

void Remember(const Touch& tap) {
    const double now = Clock::Now();
    std::erase_if(state->recentTaps, [now](const Tap& earlier) { return now >= earlier.time + kDoubleTap; });
    state->recentTaps.push_back({tap.start, tap.area, now});
}

void Deliver(const Touch& touch, bool isPress) {
    if (touch.phase == Touch::Phase::Began) Keyboard::CommitComposition();
    state->handlers.Fire(touch);
    const auto area = [&] {  // looked up each time, because any callback may destroy it
        TouchArea* found = touch.area.Get();
        return found && found->IsEnabledAndShown() ? found : nullptr;
    };
    if (isPress && area()) {
        Touch start = touch;  // the finger may have moved already
        start.position = touch.start;
        area()->press.Fire(start);
    }
    if (touch.delta != Vec2(0) && area()) area()->drag.Fire(touch);
    if (touch.IsDown()) return;
    if (HasActed(touch)) Remember(touch);
    const bool isTap =
        touch.phase == Touch::Phase::Ended && touch.mayTap && area() && SceneSnapshot().CanStillTap(touch);
    if (area()) area()->release.Fire(touch);
    if (isTap && area()) area()->tap.Fire();
}

void UpdateHover() {
    if (!std::exchange(state->hasHovered, false)) return;
    const Ref<TouchArea> now = Touches::FindArea(state->pointer);
    const Ref<TouchArea> before = std::exchange(state->hovered, now);
    if (now == before) return;
    if (before) before->hover.Fire(false);
    if (now) now->hover.Fire(true);
}

}  // namespace

namespace Touches {

void Press(int finger, Vec2 position) {
    state->pointer = position;
    state->waiting.push_back({Input::Kind::Press, finger, position});
}

void Move(int finger, Vec2 position) {
    state->pointer = position;
    state->waiting.push_back({Input::Kind::Move, finger, position});
}

void Release(int finger, Vec2 position) {
    state->pointer = position;
    state->waiting.push_back({Input::Kind::Release, finger, position});
}

void Hover(Vec2 position) {
    state->pointer = position;
    state->hasHovered = true;
}

void Cancel() {
    for (const Touch& touch : state->touches) {
        state->waiting.push_back({Input::Kind::Cancel, touch.finger, touch.position});
    }
}

void Dispatch() {
    TakeInput();
    UpdateHover();
    for (std::size_t i = 0; i < state->touches.size(); ++i) {
        const bool isPress = MustSendPress(state->touches[i]);
        if (isPress) state->touches[i].isPressSent = true;
        const Touch touch = state->touches[i];
        if (touch.phase == Touch::Phase::Resting) continue;
        state->current = &touch;
        Log::Guard("touch", [&] { Deliver(touch, isPress); });
        state->current = nullptr;
    }
}

const std::vector<Touch>& All() { return state->touches; }
const Touch* Current() { return state->current; }
Vec2 PointerPosition() { return state->pointer; }
void ForbidTap(int finger) {
    if (Touch* touch = Find(finger)) touch->mayTap = false;
}
Event<const Touch&>& Handlers() { return state->handlers; }

TouchArea* FindArea(Vec2 position) {
    Camera* camera = nullptr;
    return SceneSnapshot().FindArea(position, camera);
}

bool AcceptsTap(const TouchArea* area, Vec2 position) {
    const auto hasChangedSince = [area, position](const Tap& first) {
        return Clock::Now() < first.time + kDoubleTap &&
               glm::distance(position, first.position) <= OnScreen::FingerWidth(area->Host()) / 2 &&
               (!first.area || first.area.Get() != FindArea(first.position));
    };
    return !(area && std::ranges::any_of(state->recentTaps, hasChangedSince)) && TapDelay::AcceptsTap(area);
}

}  // namespace Touches
