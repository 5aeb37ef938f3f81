// What stays on the screen from one scene of a story to the next: the bird that turns the pages until the
// first picture is there, and after the last one the evening.
#pragma once

#include "platform/scene/layout.h"
#include "shell/scenes/scene_name.h"

namespace LastingPicture {

inline bool IsLoading(SceneName scene) {
    return scene == SceneName::StoryScene || scene == SceneName::PlayScene;
}

// Null where none leads to that scene.
inline Object* Show(SceneName scene, Object& parent) {
    if (scene == SceneName::ClearPopupScene) return Layout::Load("Parts/Evening")->Instantiate(&parent);
    if (!IsLoading(scene)) return nullptr;
    Object* bird = Layout::Load("Parts/StorySign")->Instantiate(&parent);
    bird->Child("Loading/ProgressBar")->SetShown(false);
    return bird;
}

}  // namespace LastingPicture
