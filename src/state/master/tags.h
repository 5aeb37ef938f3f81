// Tags, and which titles and stories have them.
#pragma once

#include "state/master/master_table.h"

// A tag, by which readers search for stories.
struct MTagDto : Json::Record {
    int tagId = Needed("tag");
    std::string name = Needed("name");
    int sort = Needed("sort");  // position in lists of tags

    std::string Name() const { return "#" + name; }
};

// Gives a tag to a title.
struct RTitleTagDto : Json::Record {
    int tagId = Needed("tag");
    int titleId = Needed("tid");
};

// Gives a tag to a story.
struct RGstoryTagDto : Json::Record {
    int tagId = Needed("tag");
    int gstoryId = Needed("gsid");
};

// All tags, without the titles and stories that have them.
class MTagDao : public MasterTable<MTagDto, &MTagDto::tagId> {
public:
    using MasterTable::MasterTable;

    Json::Shared<MTagDto> GetDto(int tagId) const { return First<&MTagDto::tagId>(tagId); }
};

// The tags of all titles.
class RTitleTagDao : public MasterTable<RTitleTagDto, &RTitleTagDto::titleId> {
public:
    using MasterTable::MasterTable;

    List GetDtoListTitle(int titleId) const;  // the title's tags; none if it isn't in the catalogue
};

// The tags of all stories, except those of hidden stories.
class RGstoryTagDao : public MasterTable<RGstoryTagDto, &RGstoryTagDto::gstoryId> {
public:
    using MasterTable::MasterTable;

    List GetDtoList() const;                    // the tags of all stories that aren't hidden
    List GetDtoListGstory(int gstoryId) const;  // the story's tags; none if it is hidden
};
