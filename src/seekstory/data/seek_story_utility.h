// Inserts the reader's names into the texts of a game.
#pragma once

namespace Pirou::SeekStory::SeekStoryUtility {

std::string ReplaceUserName(std::string text);  // fills in [USER_LAST_NAME] and [USER_FIRST_NAME]

}  // namespace Pirou::SeekStory::SeekStoryUtility
