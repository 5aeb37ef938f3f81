// The whole lists behind "もっと見る". Each opens as a popup over the current screen; a reader who begins a
// story from one that the home knows by its layout comes back to the same place.
#pragma once

#include "interfaces/home.h"
#include "shared/home/home_lists.h"

namespace SeeMore {

// The stories or titles of a block, in their order. The header shows the text of the block `layoutId`, or
// `label` where it has none. `popupId`: of the picture and the text above the list; 0 for none.
void ShowSeeMorePopup(E_HomeLayoutType layoutType, int layoutId, const MHomeLayoutBannerDao::List& entries,
                      int popupId, const std::string& label = "", std::function<void()> closed = {});
// The stories behind a tile.
void ShowSeeMoreFeaturePopup(const MFeatureListDao::Items& items, const std::string& label, int popupId);
// Stories picked for this reader.
void ShowSeeMoreRecommendPopup(int layoutId, const std::vector<int>& stories, int popupId,
                               const std::string& label = "");

// What the home lists in a block now.
MHomeLayoutBannerDao::List EntriesOf(int layoutId);
// The whole list of a block. `headerLayout`: the one whose text stands above instead of its own.
Task<> ShowLayout(int layoutId, int headerLayout = 0);
// A list that the home opens again after a chapter that began from it.
void ShowRemembered(Json::Shared<MHomeLayoutDto> layout, MHomeLayoutBannerDao::List entries,
                    std::function<void()> closed = {});

}  // namespace SeeMore

namespace SeemoreInfoDao {

// Fetches a list that the home hasn't loaded into HomeData(). The fields: "layout_id", "popup_id", and
// "layout_type" or, for the stories behind a tile, "group_id".
Task<> Using(Json::Object fields);

}  // namespace SeemoreInfoDao
