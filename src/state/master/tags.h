// Tags, and which titles and stories have them.
#pragma once

#include "state/master/master_table.h"

// A tag, by which readers search for stories.
struct MTagDto : Json::Record {
    int tagId = Needed("tag");
    std::string name = Needed("name");
    int sort = Needed("sort");

    std::string Name() const { return "#" + name; }
};

struct RTitleTagDto : Json::Record {
    int tagId = Needed("tag");
    int titleId = Needed("tid");
};

struct RGstoryTagDto : Json::Record {
    int tagId = Needed("tag");
    int gstoryId = Needed("gsid");
};

class MTagDao : public MasterTable<MTagDto, &MTagDto::tagId> {
public:
    using MasterTable::MasterTable;

    Json::Shared<MTagDto> GetDto(int tagId) const { return First<&MTagDto::tagId>(tagId); }
};

class RTitleTagDao : public MasterTable<RTitleTagDto, &RTitleTagDto::titleId> {
public:
    using MasterTable::MasterTable;

    List GetDtoListTitle(int titleId) const;  // none if the title isn't in the catalogue
};

class RGstoryTagDao : public MasterTable<RGstoryTagDto, &RGstoryTagDto::gstoryId> {
public:
    using MasterTable::MasterTable;

    List GetDtoList() const;                    // without the tags of hidden stories
    List GetDtoListGstory(int gstoryId) const;  // none if the story is hidden
};
