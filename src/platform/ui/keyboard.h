// What is typed, on the screen's keyboard or a real one.
#pragma once

#include "platform/scene/event.h"
#include "platform/scene/geometry.h"

enum class Key {
    Back,
    Enter,
    Tab,
    Erase,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End
};  // Back: the phone's back key, or Escape

namespace Keyboard {

// Where events come from: the window, or a test. They take effect with the next frame.
void Press(Key key);
void Type(std::string text);
void Compose(std::string text);  // not yet decided on, in Japanese

void Dispatch();  // the step of the frame

Event<Key>& Keys();
Event<const std::string&>& Texts();
Event<const std::string&>& Compositions();  // replaces the one before; "" ends it
const std::string& Composition();
void CommitComposition();  // ends it with the text as it is, also for the input method
bool TakeFinished();       // returns whether Finish ended a composition since the last call

// An input field wants text: the phone shows its keyboard. Places are in pixels from the lower left corner.
void Open(const Rect& field);
void Close();
const std::optional<Rect>& Field();

}  // namespace Keyboard
