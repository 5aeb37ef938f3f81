// Where the reader came from: every road out of a story leads back there.
#pragma once

#include "core/storage/session_data.h"
#include "shell/scenes/common_scene_manager.h"

inline Task<> ReturnToLastScene() {
    return CommonSceneManager::LoadScene(SessionData::Get(SessionDataKey::SCENE_NAME, SceneName::HomeScene));
}
