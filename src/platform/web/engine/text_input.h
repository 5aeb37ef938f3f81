// Passes typed text to the fields of a page, including unfinished Japanese compositions.
#pragma once

#include <wpe/webkit.h>

#include "platform/scene/geometry.h"

namespace TextInput {

struct Events {
    std::function<void(bool wanted)> focus;        // whether a text field has the focus
    std::function<void(const Rect& caret)> caret;  // in the page's pixels, from its upper left corner
};

WebKitInputMethodContext* Create(Events events);   // the caller owns it
void Disconnect(WebKitInputMethodContext* input);  // the callbacks aren't called after this
void Type(WebKitInputMethodContext* input, const std::string& text);
void Compose(WebKitInputMethodContext* input, const std::string& text);  // unfinished text; "" ends it

}  // namespace TextInput
