// The music and the sounds of a game, as loud as the reader wants those of the story.
#pragma once

#include "platform/scene/component.h"

namespace Pirou::SeekStory {

class SeekStorySoundPlayer : public Component {
public:
    void PlayBGM(const std::filesystem::path& file);  // in place of the story's
    void StopBGM();
    void PlaySE(std::string_view name);
};

}  // namespace Pirou::SeekStory
