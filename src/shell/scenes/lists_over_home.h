// The home reopens the list from which a story was started, if the reader returns to it directly. This makes
// it forget the list.
#pragma once

#include "core/storage/session_data.h"

inline void ForgetListsOverHome() {
    using namespace SessionDataKey;
    SessionData::Delete(HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG,
                        HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG, HOME_RECOMMEND_POPUP_OPEN_FLAG,
                        HOME_RECOMMEND_POPUP_STORY_START_FLAG, NEW_STORY_NOTICE_POPUP_FLAG);
}
