// The screen that the reader wants to see after a story run.
#pragma once

namespace ScriptEngine {

// DEFAULT: the reader has finished the story. With any other value, even HOME, the app returns to the
// previous screen.
enum class FinishDestination { DEFAULT, HOME, SELECT, STORY_SELECT, EXTRA_SELECT, ITEM_VIEW, COMPLETE_PANEL };

struct FinishSetting {
    FinishDestination Destination = FinishDestination::DEFAULT;
};

}  // namespace ScriptEngine
