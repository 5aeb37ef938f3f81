// The titles and stories that the reader can read for free while their ticket is running, from the server.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

// A story that the ticket covers.
struct UnlimitedTikectStoryDto : Json::Record {
    int gstoryId = Optional("m_gstory_id");
    std::vector<int> charaIdList = Nullable("m_chara_id_list");  // IDs of the story's characters
};

namespace Tickets {

using Stories = std::vector<UnlimitedTikectStoryDto>;

// Loads the IDs of the titles that the ticket covers. Empty if the reader has no ticket or if the call
// failed.
Task<std::vector<int>> LoadTitleIds();
Task<Stories> LoadCoveredStories(int titleId);  // loads the title's stories that the ticket covers

}  // namespace Tickets
