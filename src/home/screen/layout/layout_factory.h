// Makes the blocks of a tab, one for each layout that the server sends for it.
#pragma once

#include "home/screen/data/home_lists.h"
#include "home/screen/layout/home_block.h"

// How a home makes its blocks.
struct HomeBlockKinds {
    std::string_view folder;  // of their layouts
    int lastType;             // higher ones are left to the other home
};
inline constexpr HomeBlockKinds kOlderHomeBlocks{"Prefabs/Scene/Home/Layout/",
                                                 static_cast<int>(E_HomeLayoutType::jacketSw)};

// The block stands in the table under a name that gives its place: the table is in the order of names. It
// ends when the block is filled and the table laid out again. Types that aren't known here are passed over,
// and so are those whose lists have not come.
Task<> CreateTabLayout(HomeBlockKinds kinds, Json::Shared<MHomeLayoutDto> homeLayoutDto,
                       Ref<Table> attachTable, HomeLists lists,
                       std::shared_ptr<MHomeLayoutBannerDao> homeScenarioChoiceBannerDao);
