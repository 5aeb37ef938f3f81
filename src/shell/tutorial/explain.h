// Explains a screen in steps, each of which ends with a tap. A balloon points at an object, and the rest of
// the screen is dimmed.
//
//     co_await Tutorial::Explain(&Host(), {{Message::TutorialMessage1, caption}, {…}});
#pragma once

#include "platform/scene/object.h"
#include "platform/scene/task.h"

namespace Tutorial {

struct Step {
    std::string text;
    Ref<Object> target;    // the object to explain; without one, the balloon is centred
    std::string note;      // small print below the text
    bool isAbove = false;  // puts the balloon above the target, even if there is room below it
};

// Shows the steps over `screen`. Each step appears when its target is visible and doesn't move. `depth` is
// the depth of the panel that dims the screen; panels above it stay bright and can be touched.
Task<> Explain(Ref<Object> screen, std::vector<Step> steps, std::optional<int> depth = {});
// Shows only the balloon. It takes no touches, and stays until it is destroyed.
Ref<Object> ShowBalloon(Object& screen, const Step& step);

}  // namespace Tutorial
