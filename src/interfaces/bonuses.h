// What the reader is given: presents for coming back, campaigns, challenges, and stories from friends.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"

class Component;

// Presents for coming back each day, as the home's data name them. Each has a card, one after the other.
// `home` is the component that runs the welcome.
namespace Presents {

Task<> ShowSeries(Component& home);  // for beginners, then for those who return after long
// Today's, a moment after the home is seen. `isRenewed`: that home has another card where there is none.
Task<> ShowToday(Component& home, bool isRenewed);
void ShowSales(Component& home);  // more presents, to be bought; each opens when the last is closed

}  // namespace Presents

namespace Campaigns {

void ShowList();  // of titles with campaigns that run: from now on, the reader has seen the newest one

enum class DisplayMode { Current = 1, History };  // those that run; those whose item the reader has
// Those of a title. `page`: the one of an item that the reader had left for a story.
void ShowTitle(int titleId, DisplayMode mode, const std::string& page = {});

// The header's button for the present box shows whether there is something new.
void CheckCampaignBatch();

// What another reply tells of them, {"12": […]}, until they are asked for: then more comes.
void TakePreview(const Json::Value& byTitle);

}  // namespace Campaigns

// Tasks that the server sets its readers.
namespace Challenges {

// Reloads the challenges popup if it is open. Screens that may have been opened from it call this when they
// close.
void Refresh();

}  // namespace Challenges

namespace ChallengeClearManager {

// After a story: one after the other, what the reader has cleared. Ends when the last one is closed.
Task<> ShowPopup();

}  // namespace ChallengeClearManager

// Stories for friends.
namespace Gifts {

struct Story {
    int exchangeItemId = 0;
    std::string title, name;
};
// The reader names the friend, sees what it costs, and sends it. It waits in the friend's gift box.
void Give(Story story);

}  // namespace Gifts
