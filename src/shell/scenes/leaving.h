// For what would go on when a popup has closed: the way to another screen closes them all.
#pragma once

#include "core/storage/session_data.h"
#include "shell/scenes/scene_name.h"

inline bool IsLeavingScreen() {
    return SessionData::Get(SessionDataKey::NEXT_SCENE_NAME, SceneName::TopScene) != SceneName::TopScene;
}
