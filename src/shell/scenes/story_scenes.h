// The scenes in which a story is loaded, read and ended.
#pragma once

#include "platform/scene/scenes.h"
#include "shell/scenes/scene_name.h"

namespace StoryScenes {

constexpr bool IsOnSide(SceneName scene) {
    using enum SceneName;
    return scene == PlayScene || scene == ClearPopupScene || scene == MovieScene || scene == StoryScene;
}
constexpr bool IsUpright(SceneName scene) {
    using enum SceneName;
    return scene == PlaySceneNovelMode || scene == StorySceneNovel || scene == PlaySceneChatMode ||
           scene == PlaySceneComicMode;
}
constexpr bool Contain(SceneName scene) { return IsOnSide(scene) || IsUpright(scene); }

// Whether a text is on the screen now.
inline bool IsReading() {
    using enum SceneName;
    const auto scene = EnumValue<SceneName>(Scenes::Active());
    return scene == PlayScene || scene == PlaySceneChatMode || scene == PlaySceneNovelMode;
}

}  // namespace StoryScenes
