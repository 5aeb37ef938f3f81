// True while the app goes to another screen. This closes all popups, so code that waits for one must not
// continue.
#pragma once

#include "core/storage/session_data.h"
#include "platform/scene/scenes.h"
#include "shell/names/scene_name.h"

inline bool IsLeavingScreen() {
    // Means "no target", because SceneConnectScene is never the target of a scene change.
    constexpr SceneName kNone = SceneName::SceneConnectScene;
    return Scenes::IsChanging() || SessionData::Get(SessionDataKey::NEXT_SCENE_NAME, kNone) != kNone;
}
