// Tickets with which the reader reads what they cover for some hours, without paying.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

// A story that a ticket covers.
struct UnlimitedTikectStoryDto : Json::Record {
    int gstoryId = Optional("m_gstory_id");
    std::vector<int> charaIdList = Nullable("m_chara_id_list");
};

namespace Tickets {

using Stories = std::vector<UnlimitedTikectStoryDto>;

// What the reader's ticket covers; nothing without a ticket, or where the server hasn't said.
Task<std::vector<int>> Titles();
Task<Stories> StoriesOf(int titleId);

// Asks about the title of a story, for Has.
Task<> Using(int gstoryId);
// Whether a ticket that is in use opens all of the story.
bool Has(int gstoryId);

void ShowTitles();  // the popup with the titles of the ticket that runs

}  // namespace Tickets
