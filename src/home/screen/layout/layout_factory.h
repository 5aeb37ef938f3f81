// Makes the blocks of a tab, one for each layout that the server sends for it.
#pragma once

#include "home/screen/layout/i_home_banner.h"
#include "shared/home/home_lists.h"

// The block stands in the table under a name that gives its place: the table is in the order of names. It
// ends when the block is filled and the table laid out again. Types that aren't known here are passed over,
// and so are those whose lists haven't come or have nothing for the block.
Task<> CreateTabLayout(Json::Shared<MHomeLayoutDto> homeLayoutDto, Ref<Table> attachTable, HomeLists lists,
                       std::shared_ptr<MHomeLayoutBannerDao> homeScenarioChoiceBannerDao);
