// Keeps the home from reopening a list. The home does this if the reader has started a story from the list,
// and returns from the story directly to the home.
#pragma once

#include "core/storage/session_data.h"

inline void KeepHomeListsClosed() {
    using namespace SessionDataKey;
    SessionData::Delete(HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG,
                        HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG, HOME_RECOMMEND_POPUP_OPEN_FLAG,
                        HOME_RECOMMEND_POPUP_STORY_START_FLAG, NEW_STORY_NOTICE_POPUP_FLAG);
}
