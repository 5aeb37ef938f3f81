// The titles and stories that the reader can read for free while their ticket is running, from the server.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct UnlimitedTikectStoryDto : Json::Record {
    int gstoryId = Optional("m_gstory_id");
    std::vector<int> charaIdList = Nullable("m_chara_id_list");
};

namespace Tickets {

using Stories = std::vector<UnlimitedTikectStoryDto>;

// The titles that the ticket covers, and a title's stories. Both are empty if the reader has no ticket or if
// the call failed.
Task<std::vector<int>> LoadTitleIds();
Task<Stories> LoadCoveredStories(int titleId);

}  // namespace Tickets
