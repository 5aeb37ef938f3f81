// Blocks of the home that are made of tiles.
#pragma once

#include "core/json/record.h"

// A tile that leads to a group of stories or pages.
struct MFeatureGroupDto : Json::Record {
    int homeLayoutId = Needed("hlid");  // the block that contains the tile
    int groupId = Needed("grid");       // group of the stories or pages that a tap shows
    int lineNumber = Needed("line");    // line of the block in which the tile is
    int featureType = Needed("type");   // number of the action that a tap runs
    std::string displayLabel = Needed("label");
    std::string imageFileName = Needed("img");
    Color backgroundColor = Needed("bg_col");
    Color characterColor = Needed("ch_col");  // colour of the tile's text
    int sortNumber = Needed("sort");          // not used: the tiles keep the server's order
    int popupId = Needed("mpid");             // id of the header of its "see more" popup; 0 for none

    std::string ImageFileName() const;  // the picture's URL; empty if there is none
};

// One story or page to which a tile leads.
struct MFeatureListDto : Json::Record {
    int groupId = Needed("grid");
    std::string actionData = Needed("data");  // a name, an id or an address, depending on the tile's action
};

// The tiles of all blocks. The constructors of this class and of MFeatureListDao read a part of a server
// reply. They report invalid data to `reader`.
class MFeatureGroupDao {
public:
    using Tiles = std::vector<Json::Shared<MFeatureGroupDto>>;
    using Lines = std::map<int, Tiles>;  // line number -> tiles

    MFeatureGroupDao() = default;
    MFeatureGroupDao(const Json::Object& from, Json::Reader& reader);

    const std::map<int, Lines>& GetDtoList() const { return dtoList_; }  // layout id -> its tiles, by line
    Lines GetHomeLayoutDtoList(int homeLayoutid) const;  // the tiles of one block; empty if it has none
    // Adds tiles for layouts that have none yet.
    void SetDtoDic(const std::map<int, Lines>& setDtoDic) {
        dtoList_.insert(setDtoDic.begin(), setDtoDic.end());
    }

private:
    std::map<int, Lines> dtoList_;
};

// The stories and pages to which the tiles lead.
class MFeatureListDao {
public:
    using Items = std::vector<Json::Shared<MFeatureListDto>>;

    MFeatureListDao() = default;
    MFeatureListDao(const Json::Object& from, Json::Reader& reader);

    const std::map<int, Items>& GetDtoList() const { return dtoList_; }  // group id -> its stories and pages
    Items GetGroupIdDtoList(int groupId) const;
    // Adds items for groups that have none yet.
    void SetDtoDic(const std::map<int, Items>& setDtoDic) {
        dtoList_.insert(setDtoDic.begin(), setDtoDic.end());
    }

private:
    std::map<int, Items> dtoList_;
};
