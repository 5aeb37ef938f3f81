// Bundles of stories and items, which readers buy for points.
#pragma once

#include "state/master/config.h"
#include "state/master/master_table.h"

struct MBundleDto : Json::Record {
    int bundleId = Needed("bid");
    int getItemId = Needed("giid");  // the bundle's id as an item
    int point = Needed("epn");       // the price in points
    std::string name = Needed("name");
    std::string label = Needed("label");  // text of the badge on the bundle
    std::string imgUrl = Needed("img");
    std::string caption = Needed("caption");
    int sortNumber = Needed("sort");

    std::string ImgUrl() const {
        return MasterDao::SetPathUrl(imgUrl, MasterDao::KEY::m_bundle,
                                     MasterDao::SUB_KEY::thumbnail_file_name);
    }
};

class MBundleDao : public MasterTable<MBundleDto, &MBundleDto::bundleId> {
public:
    using MasterTable::MasterTable;

    Json::Shared<MBundleDto> GetDto(int bundleId) const { return Last<&MBundleDto::bundleId>(bundleId); }
};

// A story in a bundle: one entry of the bundle's list.
struct MBundleGetItemDto : Json::Record {
    int bundleGetItemId = Needed("bgiid");
    int bundleId = Needed("bid");
    int gstoryId = Needed("gsid");
    int sortNumber = Needed("sort");
};

class MBundleGetItemDao
    : public MasterTable<MBundleGetItemDto, &MBundleGetItemDto::bundleId, &MBundleGetItemDto::gstoryId> {
public:
    using MasterTable::MasterTable;

    using MasterTable::GetDtoList;
    List GetDtoList(int bundleId) const { return All<&MBundleGetItemDto::bundleId>(bundleId); }
    // Returns the story's entries in all bundles.
    List GetDtoBundleList(int gstoryId) const { return All<&MBundleGetItemDto::gstoryId>(gstoryId); }
    // Returns the first entry of this story in any bundle. Null if there is none.
    Json::Shared<MBundleGetItemDto> GetStoryItemDto(int gstoryId) const {
        return First<&MBundleGetItemDto::gstoryId>(gstoryId);
    }
};
