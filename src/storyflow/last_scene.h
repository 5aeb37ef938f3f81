// Where the reader came from: every road out of a story leads back there.
#pragma once

#include "core/storage/session_data.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"

// How this story is read doesn't matter to the next one, also where it never began.
inline void ForgetKindOfStory() {
    using namespace SessionDataKey;
    SessionData::Delete(NOVEL_STORY_FLAG, CHAT_STORY_FLAG, COMIC_STORY_FLAG);
}

inline Task<> ReturnToLastScene() {
    ForgetKindOfStory();
    return CommonSceneManager::LoadScene(SessionData::Get(SessionDataKey::SCENE_NAME, SceneName::HomeScene));
}

// There is no script that can be read.
inline Task<> ReturnWithError() {
    co_await CommonPopupManager::Tell(Message::FileLoadError);
    co_await ReturnToLastScene();
}
