/*
 * Queues typed input as functions and fires their events when Dispatch runs. The text being
 * composed is kept here as well, so that it can be entered at once when the input ends.
 */
#include "platform/ui/keyboard.h"

#include "platform/log.h"
#include "platform/run_state.h"

namespace {

struct State {
    std::vector<std::function<void()>> waiting;
    Event<Key> keys;
    Event<const std::string&> texts, compositions;
    std::optional<Rect> field;
    std::string composition;
    bool hasFinished = false;
};
RunState<State> state;

}  // namespace

namespace Keyboard {

void Press(Key key) {
    state->waiting.emplace_back([key] { state->keys.Fire(key); });
}
void Type(std::string text) {
    state->waiting.emplace_back([text = std::move(text)] {
        // Cleared before the event, so that handlers don't find the composed text next to the
        // entered one.
        state->composition.clear();
        state->texts.Fire(text);
    });
}
void Compose(std::string text) {
    state->waiting.emplace_back([text = std::move(text)] {
        state->composition = text;
        state->compositions.Fire(text);
    });
}

void Dispatch() {
    // The queue is emptied before its functions run, so input that a handler adds waits for the
    // next Dispatch and doesn't disturb this loop.
    for (const auto& fire : std::exchange(state->waiting, {})) Log::Guard("key", fire);
}

Event<Key>& KeyPressed() { return state->keys; }
Event<const std::string&>& TextEntered() { return state->texts; }
Event<const std::string&>& CompositionChanged() { return state->compositions; }

const std::string& Composition() { return state->composition; }
void CommitComposition() {
    if (state->composition.empty()) return;
    state->hasFinished = true;
    // This fires at once, not through the queue. The composition is already empty when handlers
    // run, so a nested call returns early.
    state->texts.Fire(std::exchange(state->composition, {}));
    Compose("");  // clears a composition that is already queued
}
bool WasCompositionCommitted() { return std::exchange(state->hasFinished, false); }

void Open(const Rect& field) { state->field = field; }
void Close() {
    // Comes first, so that the field's area is still set while handlers receive the last text.
    CommitComposition();
    state->field.reset();
}
const std::optional<Rect>& FieldArea() { return state->field; }

}  // namespace Keyboard
