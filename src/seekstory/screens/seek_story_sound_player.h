// Plays the music and the sounds of a game, at the volumes that the reader has chosen for stories.
#pragma once

#include "platform/scene/component.h"

namespace Pirou::SeekStory {

// BGM is background music, SE a sound effect.
class SeekStorySoundPlayer : public Component {
public:
    void PlayBGM(const std::filesystem::path& file);  // replaces the story's music
    void StopBGM();
    void PlaySE(std::string_view name);  // a sound that comes with the app
};

}  // namespace Pirou::SeekStory
