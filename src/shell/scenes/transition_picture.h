// The picture between the scenes of a story: a bird that turns pages while the story loads, and an evening
// sky after the end.
#pragma once

#include "platform/scene/layout.h"
#include "platform/ui/ui_root.h"
#include "shell/names/story_scenes.h"

namespace TransitionPicture {

// Shows the scene's picture; returns null if it has none. Fits the picture to the screen, which may not be
// rotated to landscape format yet.
inline Object* Show(SceneName scene, Object& parent) {
    constexpr Vec2 kStage(800, 450);  // units; the picture's own size
    const bool isOver = scene == SceneName::ClearPopupScene;
    const bool isLoading = StoryScenes::IsLetterboxed(scene);
    if (!isOver && !isLoading) return nullptr;
    Object* picture = Layout::Load(isOver ? "Parts/Evening" : "Parts/StorySign")->Instantiate(&parent);
    if (isLoading) picture->Child("Loading/ProgressBar")->SetShown(false);
    if (const UIRoot* root = UIRoot::Of(parent)) {
        const Vec2 share = root->ScreenSize() / kStage;
        picture->SetScale(isOver ? share.y : std::min(share.x, share.y));
    }
    return picture;
}

}  // namespace TransitionPicture
