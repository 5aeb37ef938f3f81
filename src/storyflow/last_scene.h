// Where the reader came from: every road out of a story leads back there.
#pragma once

#include "core/storage/session_data.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "storyflow/storyflow.h"

inline Task<> ReturnToLastScene() {
    StoryFlow::ForgetStory();
    return CommonSceneManager::LoadScene(SessionData::Get(SessionDataKey::SCENE_NAME, SceneName::HomeScene));
}

// To where the popup of a story opens, which has all ways into it.
Task<> ReturnToStory(int gstoryId);

// There is no script that can be read.
inline Task<> ReturnWithError() {
    co_await CommonPopupManager::Tell(Message::FileLoadError);
    co_await ReturnToLastScene();
}
