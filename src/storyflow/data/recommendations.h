// Stories that the server recommends after a story.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"
#include "shell/calls/fields.h"

struct RecommendStoryDao {
    std::vector<int> storyList;
    std::map<int, std::string> storyCaptionDic;  // texts to show with the stories, by story id
    std::string nextStoryCaption;                // text to show with the next story; may be empty

    const std::string& CaptionOf(int gstoryId) const;  // "" for none

    // Loads recommended stories. The lists are empty after a failure, which is shown to the reader.
    static Task<RecommendStoryDao> Using(Fields fields);
    // Loads only free stories. `readStory`: the story that was read last.
    static Task<RecommendStoryDao> UsingFree(int readStory);
};
