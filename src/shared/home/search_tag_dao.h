// The tags that the search offers, those of each title, and stories like the ones that the reader has read
// lately. The home asks for them anew whenever it opens.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct SearchTagDto {
    struct Tag : Json::Record {
        int m_search_tag_id = Optional("m_search_tag_id");
        std::string name = Optional("name");  // with its "#"
        bool operator==(const Tag& other) const { return m_search_tag_id == other.m_search_tag_id; }
    };
};

namespace SearchTagDao {

Task<> Using(bool loading = true);  // waits for the call that is under way, if there is one
void Reset();                       // the next Using calls the server again

// Empty before the first reply.
const std::vector<SearchTagDto::Tag>& Tags();
const std::vector<int>& RecommendGstoryIdList();
std::vector<SearchTagDto::Tag> GetTitleTagList(int titleId);

}  // namespace SearchTagDao
