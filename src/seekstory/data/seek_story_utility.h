// Inserts the reader's names into the texts of a game.
#pragma once

namespace Pirou::SeekStory::SeekStoryUtility {

std::string ReplaceUserName(std::string text);

}  // namespace Pirou::SeekStory::SeekStoryUtility
