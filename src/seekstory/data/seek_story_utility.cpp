/*
 * Replaces both placeholders wherever they occur, and passes the names through EscapeTags first so
 * that a name can't add tags to the text.
 */
#include "seekstory/data/seek_story_utility.h"

#include <boost/algorithm/string/replace.hpp>

#include "shell/texts/escape_tags.h"
#include "state/user/user_dao.h"

namespace Pirou::SeekStory {

std::string SeekStoryUtility::ReplaceUserName(std::string text) {
    boost::replace_all(text, "[USER_LAST_NAME]", EscapeTags(User().lastName));
    boost::replace_all(text, "[USER_FIRST_NAME]", EscapeTags(User().firstName));
    return text;
}

}  // namespace Pirou::SeekStory
