// Blocks made of tiles, each of which leads to a group of stories or pages.
#pragma once

#include "core/json/record.h"

struct MFeatureGroupDto : Json::Record {  // a tile
    int homeLayoutId = Needed("hlid");
    int groupId = Needed("grid");  // of the items that a tap shows
    int lineNumber = Needed("line");
    int featureType = Needed("type");  // the action of a tap
    std::string displayLabel = Needed("label");
    std::string imageFileName = Needed("img");
    Color backgroundColor = Needed("bg_col");
    Color characterColor = Needed("ch_col");
    int sortNumber = Needed("sort");
    int popupId = Needed("mpid");

    std::string ImageFileName() const;  // the picture's address; empty if there is none
};

struct MFeatureListDto : Json::Record {  // a story or page that a tile leads to
    int groupId = Needed("grid");
    std::string actionData = Needed("data");
};

// The constructors read a part of a server reply, and report invalid data to its reader.
class MFeatureGroupDao {
public:
    using Tiles = std::vector<Json::Shared<MFeatureGroupDto>>;
    using Lines = std::map<int, Tiles>;  // line number -> tiles

    MFeatureGroupDao() = default;
    MFeatureGroupDao(const Json::Object& from, Json::Reader& reader);

    const std::map<int, Lines>& GetDtoList() const { return dtoList_; }  // layout id -> lines
    Lines GetHomeLayoutDtoList(int homeLayoutid) const;                  // empty if there are none
    void SetDtoDic(const std::map<int, Lines>& setDtoDic) {  // doesn't change layouts that have tiles
        dtoList_.insert(setDtoDic.begin(), setDtoDic.end());
    }

private:
    std::map<int, Lines> dtoList_;
};

class MFeatureListDao {
public:
    using Items = std::vector<Json::Shared<MFeatureListDto>>;

    MFeatureListDao() = default;
    MFeatureListDao(const Json::Object& from, Json::Reader& reader);

    const std::map<int, Items>& GetDtoList() const { return dtoList_; }  // group id -> items
    Items GetGroupIdDtoList(int groupId) const;
    void SetDtoDic(const std::map<int, Items>& setDtoDic) {
        dtoList_.insert(setDtoDic.begin(), setDtoDic.end());
    }

private:
    std::map<int, Items> dtoList_;
};
