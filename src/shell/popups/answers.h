// Whoever takes something from the reader has asked before, and the button that answers says so in its
// layout:
//
//     with="Answers"
//
// Such a button takes no finger that was faster than the eye (platform/ui/to_be_read.h). Where that is
// forgotten, the log says so, and the test fails that spends there.
#pragma once

#include "platform/log.h"
#include "platform/ui/button.h"
#include "platform/ui/to_be_read.h"

inline void CheckAnswer() {
    const Button* button = Button::Current();
    if (button && !button->Get<Answers>() && !button->Get<Closes>())
        Log::Warning("{} answers a question, and its layout doesn't say so", button->Host().Name());
}
