// Where the reader wants to go when a story run ends.
#pragma once

namespace ScriptEngine {

enum class FinishDestination { DEFAULT, HOME, SELECT, STORY_SELECT, EXTRA_SELECT, ITEM_VIEW, COMPLETE_PANEL };

struct FinishSetting {
    FinishDestination Destination = FinishDestination::DEFAULT;
};

}  // namespace ScriptEngine
