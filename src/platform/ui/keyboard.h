// The keys and texts that the reader types, on the phone's keyboard or a real one.
#pragma once

#include "platform/scene/event.h"
#include "platform/scene/geometry.h"

// Back: the phone's back key, or Escape.
enum class Key { Back, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End };

namespace Keyboard {

// Input from the window, or from tests. It takes effect in the next frame.
void Press(Key key);
void Type(std::string text);
void Compose(std::string text);  // Japanese text that is still being composed

void Dispatch();  // fires the events for new input; called once in each frame

Event<Key>& KeyPressed();
Event<const std::string&>& TextEntered();
Event<const std::string&>& CompositionChanged();  // each text replaces the last one; "" ends the composition
const std::string& Composition();
void CommitComposition();        // enters the composed text as it is, and ends the composition
bool WasCompositionCommitted();  // whether CommitComposition has ended a composition since the last call

// Shows the phone's keyboard. Called by input fields and web pages. `field`: the text field, in pixels from
// the lower left corner of the screen.
void Open(const Rect& field);
void Close();
const std::optional<Rect>& FieldArea();  // the area given to Open; none after Close

}  // namespace Keyboard
