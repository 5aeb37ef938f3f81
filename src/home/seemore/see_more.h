// Popups with whole lists, which open after a tap on "もっと見る" ("see more").
#pragma once

#include "interfaces/home.h"
#include "shared/home/home_lists.h"

namespace SeeMore {

// Shows the stories or titles of a block. The header is the text of the block `layoutId` or, if the block has
// no text, `label`. `popupId` selects the picture and the text above the list; 0 for none.
void ShowSeeMorePopup(E_HomeLayoutType layoutType, int layoutId, const MHomeLayoutBannerDao::List& entries,
                      int popupId, const std::string& label = "", std::function<void()> closed = {});
// Shows the stories of a tile in the home's feature block.
void ShowSeeMoreFeaturePopup(const MFeatureListDao::Items& items, const std::string& label, int popupId);
// Shows these stories, such as stories picked for this reader or stories on sale.
void ShowSeeMoreRecommendPopup(int layoutId, const std::vector<int>& stories, int popupId,
                               const std::string& label = "");

// The current entries of a block in the home's data.
MHomeLayoutBannerDao::List EntriesOf(int layoutId);
// Shows the whole list of a block, and loads it if necessary. `headerLayout`: the block whose text becomes
// the header; 0: the same block.
Task<> ShowLayout(int layoutId, int headerLayout = 0);
// Shows a list. If the reader starts a chapter from it, the home opens the list again afterwards.
void ShowAndRemember(Json::Shared<MHomeLayoutDto> layout, MHomeLayoutBannerDao::List entries,
                     std::function<void()> closed = {});

}  // namespace SeeMore

// Requests for the lists of these popups.
namespace SeemoreInfoDao {

// Loads a list into HomeData(). The fields are "layout_id", "popup_id" and "layout_type". For the stories of
// a tile, "group_id" replaces "layout_type".
Task<> Using(Json::Object fields);

}  // namespace SeemoreInfoDao
