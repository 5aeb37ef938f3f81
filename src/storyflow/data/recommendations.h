// Stories that the server recommends after a story.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"
#include "shell/calls/fields.h"

struct RecommendStoryDao {
    std::vector<int> storyList;                  // ids of the recommended stories
    std::map<int, std::string> storyCaptionDic;  // key: story id
    std::string nextStoryCaption;                // may be empty

    const std::string& CaptionOf(int gstoryId) const;  // "" for none

    // Returns empty lists after a failure, which is shown to the reader.
    static Task<RecommendStoryDao> Using(Fields fields);
    // Loads only free stories. `readStory`: the story that was read last.
    static Task<RecommendStoryDao> UsingFree(int readStory);
};
