// Stories that the server recommends after a story.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"
#include "shell/calls/fields.h"

struct RecommendStoryDao {
    std::vector<int> storyList;
    std::map<int, std::string> storyCaptionDic;  // key: story id
    std::string nextStoryCaption;                // caption of the next story; may be empty

    const std::string& CaptionOf(int gstoryId) const;

    // Returns empty lists after a failure, which is shown to the reader.
    static Task<RecommendStoryDao> Using(Fields fields);
    static Task<RecommendStoryDao> UsingFree(int readStory);  // loads only free stories
};
