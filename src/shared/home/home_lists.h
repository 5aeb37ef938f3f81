// The lists that the blocks of a tab are built from. Each tab has its own; the home's own ones also take in
// those of the tabs, for screens that look for a layout wherever it stands.
#pragma once

#include "core/json/good_records.h"
#include "shared/home/feature_tiles.h"
#include "shared/home/home_layouts.h"
#include "state/master/popups.h"

using HomePart = Json::LenientReader;

struct HomeLists {
    // Null until a reply has brought them.
    std::shared_ptr<MHomeLayoutDao> mHomeLayoutDao;
    std::shared_ptr<MHomeLayoutBannerDao> mHomeLayoutBannerDao;
    std::shared_ptr<MAnnounceBannerDao> mAnnounceBannerDao;
    std::shared_ptr<MMorePopupHeaderDao> mMorePopupHeaderDao;
    std::shared_ptr<MFeatureGroupDao> mFeatureGroupDao;
    std::shared_ptr<MFeatureListDao> mFeatureListDao;

    // Takes the lists that a part of a reply has. The keys of two differ from part to part.
    void Read(HomePart& part, std::string_view announcements,
              std::string_view banners = "m_home_layout_banner");
    // Adds the records that aren't here yet.
    void Merge(const HomeLists& other);
};

// Those of a tab.
struct HomeTabLists : HomeLists {
    std::shared_ptr<MHomeLayoutBannerDao> mHomeScenarioChoiceBannerDao;  // stories opened over time
};

// Replaces a list by the one under `key`, if there is one.
template <class Dao>
void ReadRecords(const HomePart& part, std::string_view key, std::shared_ptr<Dao>& list) {
    std::remove_cvref_t<decltype(list->GetDtoList())> records;
    if (part.Take(key, records)) list = std::make_shared<Dao>(std::move(records));
}
