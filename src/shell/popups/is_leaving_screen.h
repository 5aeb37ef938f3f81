// For what would go on when a popup has closed: the way to another screen closes them all.
#pragma once

#include "core/storage/session_data.h"
#include "platform/scene/scenes.h"
#include "shell/names/scene_name.h"

inline bool IsLeavingScreen() {
    constexpr SceneName kNone = SceneName::SceneConnectScene;  // on every way, and nobody's aim
    return Scenes::IsChanging() || SessionData::Get(SessionDataKey::NEXT_SCENE_NAME, kNone) != kNone;
}
