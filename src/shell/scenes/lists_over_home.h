// If the reader returns from a story directly to the home, the home reopens the list from which the story was
// started. ForgetListsOverHome prevents this.
#pragma once

#include "core/storage/session_data.h"

inline void ForgetListsOverHome() {
    using namespace SessionDataKey;
    SessionData::Delete(HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG,
                        HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG, HOME_RECOMMEND_POPUP_OPEN_FLAG,
                        HOME_RECOMMEND_POPUP_STORY_START_FLAG, NEW_STORY_NOTICE_POPUP_FLAG);
}
