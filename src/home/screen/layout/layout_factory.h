// Creates the blocks of a tab, one for each layout in the server's data.
#pragma once

#include "home/screen/layout/i_home_banner.h"
#include "shared/home/home_lists.h"

// Creates one block of a tab and adds it to the table, which is sorted by name. Ends when the block is
// filled; the table is then laid out again. Does nothing if the type is unknown, or if the server hasn't sent
// the lists that the block needs. `homeScenarioChoiceBannerDao`: stories whose chapters open over time.
Task<> CreateTabLayout(Json::Shared<MHomeLayoutDto> homeLayoutDto, Ref<Table> attachTable, HomeLists lists,
                       std::shared_ptr<MHomeLayoutBannerDao> homeScenarioChoiceBannerDao);
