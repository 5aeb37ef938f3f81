// Makes the blocks of a tab, one for each layout that the server sends for it.
#pragma once

#include "home/screen/layout/home_block.h"
#include "shared/home/home_lists.h"
#include "shell/calls/event_log_config.h"

// In what the blocks of the two homes differ: everything else, their layouts too, is the same.
struct HomeBlockKinds {
    bool isRenewed;             // it has the kinds that came with the renewed home, and any since
    bool opensWebStories;       // lists have a button for a story that is read outside the app
    const char* prologueRoute;  // from a title's block, for the event log; null: the last one stays

    bool Has(E_HomeLayoutType type) const { return isRenewed || type < E_HomeLayoutType::TOP_BANNER; }
};
inline constexpr HomeBlockKinds kOlderHomeBlocks{false, false,
                                                 EventLogConfig::ROUTE_BEGINNER_TICKET_USE_POPUP};
inline constexpr HomeBlockKinds kRenewedHomeBlocks{true, true, nullptr};
const HomeBlockKinds& HomeBlocksOfThisRun();  // also where no home is open

// The block stands in the table under a name that gives its place: the table is in the order of names. It
// ends when the block is filled and the table laid out again. Types that aren't known here are passed over,
// and so are those whose lists haven't come or have nothing for the block.
Task<> CreateTabLayout(HomeBlockKinds kinds, Json::Shared<MHomeLayoutDto> homeLayoutDto,
                       Ref<Table> attachTable, HomeLists lists,
                       std::shared_ptr<MHomeLayoutBannerDao> homeScenarioChoiceBannerDao);
