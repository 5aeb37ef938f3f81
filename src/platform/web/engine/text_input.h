// Brings what is typed to the page's fields, Japanese that isn't decided on yet included.
#pragma once

#include <wpe/webkit.h>

#include "platform/scene/geometry.h"

namespace TextInput {

struct Events {
    std::function<void(bool wanted)> focus;        // a field has it, or none does any more
    std::function<void(const Rect& caret)> caret;  // in the page's own pixels, from the upper left corner
};

WebKitInputMethodContext* Make(Events events);  // the caller owns it
void Forget(WebKitInputMethodContext* input);   // tells nothing any more
void Type(WebKitInputMethodContext* input, const std::string& text);
void Compose(WebKitInputMethodContext* input, const std::string& text);

}  // namespace TextInput
