// Where the reader came from: every road out of a story leads back there.
#pragma once

#include "core/storage/session_data.h"
#include "shell/scenes/common_scene_manager.h"

inline Task<> ReturnToLastScene() {
    using enum SessionDataKey;
    // How this story is read doesn't matter to the next one, also where it never began.
    for (const SessionDataKey key : {NOVEL_STORY_FLAG, CHAT_STORY_FLAG, COMIC_STORY_FLAG})
        SessionData::Set(key, false);
    return CommonSceneManager::LoadScene(SessionData::Get(SCENE_NAME, SceneName::HomeScene));
}
