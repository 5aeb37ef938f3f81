// The colour that a story leaves on the screen until the next one is there: nobody who reads at night is
// dazzled on the way out.
#pragma once

#include "platform/run_state.h"
#include "shell/scenes/story_scenes.h"

namespace StoryTone {

inline RunState<std::optional<Color>> now;  // none where the reader doesn't come from a story

// When the scene that shows now is left for that one.
inline void Leave(SceneName next) {
    const auto from = EnumValue<SceneName>(Scenes::Active());
    const bool isWayOut = from && StoryScenes::Contain(*from) && !StoryScenes::Contain(next);
    now = isWayOut ? std::optional(StoryScenes::CoverColor(*from)) : std::nullopt;
}

}  // namespace StoryTone
