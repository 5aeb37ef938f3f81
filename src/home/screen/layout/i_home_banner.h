// The base of all blocks of the home. A block type needs a layout of its name, such as
// assets/prefabs/Scene/Home/Layout/Story.xml, whose top object carries its component:
//
//     class StoryContainer : public IHomeBanner {
//     public:
//         Task<> Fill(HomeBlockContent content) override { …; co_return; }
//     };
#pragma once

#include "core/net/home_layout_type.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/home/feature_tiles.h"
#include "shared/home/home_layouts.h"
#include "shared/home/home_records.h"
#include "state/master/bundles.h"

// Where banners stand: how wide they are, how often they turn and whether advertisements come between them
// follows from it.
enum class BannerPlace { Block, AboveTabs, FeatureTab };

// What the server gives a block to show: its own part of the lists of its tab.
struct HomeBlockContent {
    Json::Shared<MHomeLayoutDto> layout;
    MHomeLayoutBannerDao::List entries;
    MHomeLayoutBannerDao::List choiceEntries;  // for a story list: stories whose chapters open over time
    MAnnounceBannerDao::List banners;
    MFeatureGroupDao::Lines featureLines;
    std::shared_ptr<const MFeatureListDao> featureItems;
    Ref<Table> table;  // the tab's, in which the block stands; null above the tabs
    BannerPlace place = BannerPlace::Block;
};

class IHomeBanner : public Component {
public:
    // Once, right after the block was made. The tab is laid out again a frame after the task has ended. A
    // block that finds nothing to show leaves no empty frame: at most its header stays.
    virtual Task<> Fill(HomeBlockContent content) = 0;

    void SetLayoutData(Json::Shared<MHomeLayoutDto> homeLayoutDto) {
        _homeLayoutDto = std::move(homeLayoutDto);
    }

protected:
    Json::Shared<MHomeLayoutDto> _homeLayoutDto;  // for the log of taps
};

// On everything that can be tapped in a block: tells the log of taps what it is.
class HomeLayoutBannerItem : public Component {
public:
    // Keeps the record beside those of other kinds.
    template <class Dto>
    void Init(Json::Shared<Dto> dto, E_HomeLayoutType layoutType) {
        layoutType_ = layoutType;
        std::get<Json::Shared<Dto>>(records_) = std::move(dto);
    }
    void Init(E_HomeLayoutType layoutType) { layoutType_ = layoutType; }

    E_HomeLayoutType LayoutType() const { return layoutType_; }
    template <class Dto>
    const Json::Shared<Dto>& Record() const {  // null unless set
        return std::get<Json::Shared<Dto>>(records_);
    }

private:
    E_HomeLayoutType layoutType_{};
    std::tuple<Json::Shared<MHomeLayoutBannerDto>, Json::Shared<MAnnounceBannerDto>, Json::Shared<MBundleDto>,
               Json::Shared<MFeatureGroupDto>, Json::Shared<RankingDto>, Json::Shared<DailyFreeListDto>>
        records_;
};
