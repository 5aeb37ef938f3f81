// Stories that the server recommends after one that was read.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"
#include "shell/calls/fields.h"

struct RecommendStoryDao {
    std::vector<int> storyList;
    std::map<int, std::string> storyCaptionDic;  // by story
    std::string nextStoryCaption;                // of the one that the app asked about

    const std::string& CaptionOf(int gstoryId) const;

    // Nothing in it where the server hasn't answered: the reader has been told why.
    static Task<RecommendStoryDao> Using(Fields fields);
    static Task<RecommendStoryDao> UsingFree(int readStory);  // those that can be read for free
};
