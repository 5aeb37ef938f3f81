// Stories that are read as novels.
#pragma once

#include "state/master/master_table.h"

// Marks a story as a novel.
struct MNovelDto : Json::Record {
    int novelId = Optional("nid");
    int novelGstoryId = Optional("ngsid");
    int scriptGstoryId = Optional("sgsid");  // not used
};

class MNovelDao : public MasterTable<MNovelDto, &MNovelDto::novelGstoryId> {
public:
    using MasterTable::MasterTable;

    bool isNovel(int gstoryId) const { return First<&MNovelDto::novelGstoryId>(gstoryId) != nullptr; }
};
