#include "platform/ui/keyboard.h"

#include "platform/log.h"
#include "platform/run_state.h"

namespace {

struct State {
    std::vector<std::function<void()>> waiting;
    Event<Key> keys;
    Event<const std::string&> texts, compositions;
    std::optional<Rect> field;
};
RunState<State> state;

}  // namespace

namespace Keyboard {

void Press(Key key) {
    state->waiting.emplace_back([key] { state->keys.Fire(key); });
}
void Type(std::string text) {
    state->waiting.emplace_back([text = std::move(text)] { state->texts.Fire(text); });
}
void Compose(std::string text) {
    state->waiting.emplace_back([text = std::move(text)] { state->compositions.Fire(text); });
}

void Dispatch() {
    for (const auto& fire : std::exchange(state->waiting, {})) Log::Guard("key", fire);
}

Event<Key>& Keys() { return state->keys; }
Event<const std::string&>& Texts() { return state->texts; }
Event<const std::string&>& Compositions() { return state->compositions; }

void Open(const Rect& field) { state->field = field; }
void Close() { state->field.reset(); }
const std::optional<Rect>& Field() { return state->field; }

}  // namespace Keyboard
