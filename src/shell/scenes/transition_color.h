// The colour that a story, or the title, leaves on the screen until the next one is there: nobody who reads
// at night is dazzled on the way.
#pragma once

#include "platform/run_state.h"
#include "shell/names/story_scenes.h"

namespace TransitionColor {

inline RunState<std::optional<Color>> now;  // none where the reader comes from a bright screen

inline std::optional<Color> Of(SceneName scene, SceneName next) {
    if (scene == SceneName::PlayScene) return kBlack;  // its stage has gone dark by then
    // The bars around it are bright. They go only on the way to another such scene: from room to room.
    if (StoryScenes::IsAtNight(scene) && scene != next) return std::nullopt;
    return StoryScenes::CoverColor(scene);
}

// When the scene that shows now is left for that one.
inline void Leave(SceneName next) {
    const auto from = EnumValue<SceneName>(Scenes::Active());
    now = from && !StoryScenes::Contain(next) ? Of(*from, next) : std::nullopt;
}

}  // namespace TransitionColor
