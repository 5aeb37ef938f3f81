// Lists that describe the blocks of the home. Each tab has its own lists. HomeData() also contains the lists
// of all tabs, for screens that look up a block by its id.
#pragma once

#include "core/json/lenient_reader.h"
#include "shared/home/feature_tiles.h"
#include "shared/home/home_layouts.h"
#include "state/master/popups.h"

using HomeDataReader = Json::LenientReader;

struct HomeLists {
    // Null until a reply contains them.
    std::shared_ptr<MHomeLayoutDao> mHomeLayoutDao;              // the blocks
    std::shared_ptr<MHomeLayoutBannerDao> mHomeLayoutBannerDao;  // stories and titles in the blocks
    std::shared_ptr<MAnnounceBannerDao> mAnnounceBannerDao;      // banners in the blocks
    std::shared_ptr<MMorePopupHeaderDao> mMorePopupHeaderDao;    // headers of "see more" popups
    std::shared_ptr<MFeatureGroupDao> mFeatureGroupDao;          // tiles in the blocks
    std::shared_ptr<MFeatureListDao> mFeatureListDao;            // stories and pages of the tiles

    // Reads the lists from a part of a reply. `announcements`: the key of the list with banners. `banners`:
    // the key of the list with stories and titles.
    void Read(HomeDataReader& part, std::string_view announcements,
              std::string_view banners = "m_home_layout_banner");
    // Adds the records that are missing here.
    void Merge(const HomeLists& other);
};

struct HomeTabLists : HomeLists {
    // Stories whose chapters open over time.
    std::shared_ptr<MHomeLayoutBannerDao> mHomeScenarioChoiceBannerDao;
};

// Replaces `list` with the records under `key`, if that part of the reply has this key.
template <class Dao>
void ReadRecords(const HomeDataReader& part, std::string_view key, std::shared_ptr<Dao>& list) {
    std::remove_cvref_t<decltype(list->GetDtoList())> records;
    if (part.Read(key, records)) list = std::make_shared<Dao>(std::move(records));
}
