// Explains a screen, a step for each tap: a balloon points at what is meant, and the rest is dimmed.
//
//     co_await Tutorial::Explain(&Host(), {{Message::TutorialMessage1, caption}, {…}});
#pragma once

#include "platform/scene/object.h"
#include "platform/scene/task.h"

namespace Tutorial {

struct Step {
    std::string text;
    Ref<Object> target;    // none: the balloon stands in the middle
    std::string note;      // in small letters below the text
    bool isAbove = false;  // the balloon, though there is room below
    bool isKnown = false;  // it asks once more for what the reader is doing: each tap counts
};

// Each step comes when its target is there and at rest. Lies over `screen` until the last one was tapped
// away; with a `depth`, what is above that stays free.
Task<> Explain(Ref<Object> screen, std::vector<Step> steps, std::optional<int> depth = {});
// The balloon alone: it takes no touches, and stays until it is destroyed.
Ref<Object> ShowBalloon(Object& screen, const Step& step);

}  // namespace Tutorial
