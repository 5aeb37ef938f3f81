// What stays on the screen from one scene of a story to the next: the bird that turns the pages until the
// first picture is there, and after the last one the evening.
#pragma once

#include "platform/scene/layout.h"
#include "platform/ui/ui_root.h"
#include "shell/names/story_scenes.h"

namespace TransitionPicture {

// Null where none leads to that scene. It fills screens that still, or already, stand upright, too.
inline Object* Show(SceneName scene, Object& parent) {
    constexpr Vec2 kStage(800, 450);  // units, for which it is made
    const bool isOver = scene == SceneName::ClearPopupScene;
    const bool isLoading = StoryScenes::IsLetterboxed(scene);
    if (!isOver && !isLoading) return nullptr;
    Object* picture = Layout::Load(isOver ? "Parts/Evening" : "Parts/StorySign")->Instantiate(&parent);
    if (isLoading) picture->Child("Loading/ProgressBar")->SetShown(false);
    if (const UIRoot* root = UIRoot::Of(parent)) {
        const Vec2 share = root->ActiveSize() / kStage;
        picture->SetScale(isOver ? share.y : std::min(share.x, share.y));
    }
    return picture;
}

}  // namespace TransitionPicture
