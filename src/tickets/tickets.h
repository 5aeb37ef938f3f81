// What the ticket that runs covers, as the server says.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct UnlimitedTikectStoryDto : Json::Record {
    int gstoryId = Optional("m_gstory_id");
    std::vector<int> charaIdList = Nullable("m_chara_id_list");
};

namespace Tickets {

using Stories = std::vector<UnlimitedTikectStoryDto>;

// Nothing without a ticket, or where the server hasn't said.
Task<std::vector<int>> Titles();
Task<Stories> StoriesOf(int titleId);

}  // namespace Tickets
