// Tags for the search and for each title, and recommended stories, which are similar to those that the reader
// has read lately. The home loads them again whenever it opens.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct SearchTagDto {
    struct Tag : Json::Record {
        int m_search_tag_id = Optional("m_search_tag_id");
        std::string name = Optional("name");  // including the "#"
        bool operator==(const Tag& other) const { return m_search_tag_id == other.m_search_tag_id; }
    };
};

namespace SearchTagDao {

// `loading`: show the loading panel. If a call is running, waits for that one.
Task<> Using(bool loading = true);
void Reset();  // the next Using calls the server again

// These three are empty before the first reply.
const std::vector<SearchTagDto::Tag>& Tags();
const std::vector<int>& RecommendGstoryIdList();
std::vector<SearchTagDto::Tag> GetTitleTagList(int titleId);

}  // namespace SearchTagDao
