// Presents for the reader: login bonuses, campaigns, challenges, and stories as gifts for friends.
#pragma once

#include "core/json/json.h"
#include "platform/scene/task.h"

class Component;

// Login bonuses from the home data. Each opens in a popup, one after the other. `home` is the component that
// runs the tasks.
namespace Presents {

// Shows the bonuses for beginners, then those for readers who return after a long time.
Task<> ShowBonusSeries(Component& home);
// Shows today's bonus, shortly after the home screen has opened. `isRenewed`: true for the new home screen,
// which shows a card that fills up day by day if there is no daily bonus.
Task<> ShowTodaysBonus(Component& home, bool isRenewed);
void ShowPurchasedBonuses(Component& home);  // today's rewards from sets that the reader has bought

}  // namespace Presents

// Campaigns give an item to the readers of a title.
namespace Campaigns {

void ShowList();  // lists titles with current campaigns, and marks the newest campaign as seen

// History: campaigns from which the reader has got an item.
enum class DisplayMode { Current = 1, History };
// `page`: address of a web page to open again on top, if the reader left it for a story.
void ShowTitleCampaigns(int titleId, DisplayMode mode, const std::string& page = {});

// Shows a badge on the header's present box if there is a new present or coupon.
void CheckCampaignBatch();

// Stores the campaigns from the reply to API_GET_MYPAGE, by title id: {"12": […]}. They are used until the
// full list is loaded.
void StorePreview(const Json::Value& byTitle);

}  // namespace Campaigns

// Tasks that the server sets for the reader, with rewards.
namespace Challenges {

// Reloads the challenges popup if it is open. Call it when a screen closes that the reader may have opened
// from this popup.
void Refresh();

}  // namespace Challenges

namespace ChallengeClearManager {

// Shows the challenges that the reader has newly completed, one popup after the other. Ends when the last one
// is closed. Call it after a story.
Task<> ShowPopup();

}  // namespace ChallengeClearManager

namespace Gifts {

struct Story {
    int exchangeItemId = 0;  // id under which the server's shop sells the story
    std::string titleName, storyName;
};
// Opens a popup in which the reader enters the friend, sees the price, and sends the story to the friend's
// gift box.
void OpenGiftPopup(Story story);

}  // namespace Gifts
