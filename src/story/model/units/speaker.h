// A character who speaks in a story.
#pragma once

#include "story/model/units/unit.h"

namespace ScriptEngine {

struct Speaker {
    OptionalText Name;
    std::vector<std::string> Images;  // the pictures that show the speaker
};

}  // namespace ScriptEngine
