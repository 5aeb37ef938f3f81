// Keeps the screen dark after a story or the title screen until the next scene is ready, so that readers
// aren't dazzled at night.
#pragma once

#include "platform/run_state.h"
#include "shell/names/story_scenes.h"

namespace TransitionColor {

// The colour of the screen until the next scene is ready. nullopt if the previous screen was bright.
inline RunState<std::optional<Color>> current;

// Returns the dark colour in which `scene` ends, or nullopt if the scene is bright.
inline std::optional<Color> EndColor(SceneName scene, SceneName next) {
    if (scene == SceneName::PlayScene) return kBlack;  // the story has faded to black
    // A page with a night sky has a bright header and footer, so the screen stays bright. They only disappear
    // first if the same scene loads again, for example from room to room.
    if (StoryScenes::HasNightSky(scene) && scene != next) return std::nullopt;
    return StoryScenes::CoverColor(scene);
}

// Call it before the current scene is replaced.
inline void UpdateFor(SceneName next) {
    const auto from = EnumValue<SceneName>(Scenes::Active());
    current = from && !StoryScenes::Contain(next) ? EndColor(*from, next) : std::nullopt;
}

}  // namespace TransitionColor
