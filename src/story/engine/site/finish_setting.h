// The screen that the reader wants to see after a story run.
#pragma once

namespace ScriptEngine {

enum class FinishDestination { DEFAULT, HOME, SELECT, STORY_SELECT, EXTRA_SELECT, ITEM_VIEW, COMPLETE_PANEL };

struct FinishSetting {
    FinishDestination Destination = FinishDestination::DEFAULT;
};

}  // namespace ScriptEngine
