// What stays on the screen from one scene of a story to the next: the bird that turns the pages until the
// first picture is there, and after the last one the evening.
#pragma once

#include "platform/scene/layout.h"
#include "platform/ui/ui_root.h"
#include "shell/scenes/scene_name.h"

namespace LastingPicture {

inline bool IsLoading(SceneName scene) {
    return scene == SceneName::StoryScene || scene == SceneName::PlayScene;
}

// Null where none leads to that scene. It fills screens that still, or already, stand upright, too.
inline Object* Show(SceneName scene, Object& parent) {
    constexpr float kHeight = 450;  // units of the stage for which it is made
    const bool isOver = scene == SceneName::ClearPopupScene;
    if (!isOver && !IsLoading(scene)) return nullptr;
    Object* picture = Layout::Load(isOver ? "Parts/Evening" : "Parts/StorySign")->Instantiate(&parent);
    if (!isOver) picture->Child("Loading/ProgressBar")->SetShown(false);
    if (const UIRoot* root = UIRoot::Of(parent)) picture->SetScale(root->ActiveHeight() / kHeight);
    return picture;
}

}  // namespace LastingPicture
