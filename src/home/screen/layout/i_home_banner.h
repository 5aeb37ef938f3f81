// The base class of all blocks of the home. A type of block needs a layout of its name, such as
// assets/prefabs/Scene/Home/Layout/Story.xml, whose top object has its component:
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

// The place of a block with banners. It decides how wide the banners are, how often they change, and whether
// there are advertisements between them.
enum class BannerPlace { Block, AboveTabs, FeatureTab };

// The data of a block, from the lists that were loaded for its tab.
struct HomeBlockContent {
    Json::Shared<MHomeLayoutDto> layout;       // the block's own record
    MHomeLayoutBannerDao::List entries;        // the block's stories or titles
    MHomeLayoutBannerDao::List choiceEntries;  // in a story list: its stories with waiting times
    MAnnounceBannerDao::List banners;
    MFeatureGroupDao::Lines featureLines;                 // tiles of a feature block, by line
    std::shared_ptr<const MFeatureListDao> featureItems;  // the stories and pages that these tiles open
    Ref<Table> table;  // the tab's table, which contains the block; null for the carousels of HomeStrips
    BannerPlace place = BannerPlace::Block;
};

// A block of the home, with or without banners.
class IHomeBanner : public Component {
public:
    // Fills the block. Called once, right after it was created. The tab is laid out again a frame after the
    // task has ended. A block without content must destroy itself or show only its header.
    virtual Task<> Fill(HomeBlockContent content) = 0;

    // Sets the block's record, for the log of taps.
    void SetLayoutData(Json::Shared<MHomeLayoutDto> homeLayoutDto) {
        _homeLayoutDto = std::move(homeLayoutDto);
    }

protected:
    Json::Shared<MHomeLayoutDto> _homeLayoutDto;
};

// Marks something that can be tapped in a block, with its record for the log of taps.
class HomeLayoutBannerItem : public Component {
public:
    // An item can have one record of each type.
    template <class Dto>
    void Init(Json::Shared<Dto> dto, E_HomeLayoutType layoutType) {
        layoutType_ = layoutType;
        std::get<Json::Shared<Dto>>(records_) = std::move(dto);
    }
    // For an item without a record.
    void Init(E_HomeLayoutType layoutType) { layoutType_ = layoutType; }

    E_HomeLayoutType LayoutType() const { return layoutType_; }
    template <class Dto>
    const Json::Shared<Dto>& Record() const {  // the record of this type; null unless set
        return std::get<Json::Shared<Dto>>(records_);
    }

private:
    E_HomeLayoutType layoutType_{};
    std::tuple<Json::Shared<MHomeLayoutBannerDto>, Json::Shared<MAnnounceBannerDto>, Json::Shared<MBundleDto>,
               Json::Shared<MFeatureGroupDto>, Json::Shared<RankingDto>, Json::Shared<DailyFreeListDto>>
        records_;
};
