/*
 * Returns links between tags and titles or stories only if GetDto() of the title or story table
 * finds the other end.
 */
#include "state/master/tags.h"

#include "state/master/master_dao.h"

RTitleTagDao::List RTitleTagDao::GetDtoListTitle(int titleId) const {
    return MasterDao::MTitleDao()->GetDto(titleId) ? All<&RTitleTagDto::titleId>(titleId) : List();
}

RGstoryTagDao::List RGstoryTagDao::GetDtoList() const {
    List shown;
    // Filtered at each call, since a story can stop being hidden while this table stays the same.
    std::copy_if(mDtoList.begin(), mDtoList.end(), std::back_inserter(shown),
                 [](const auto& link) { return MasterDao::MGstoryDao()->GetDto(link->gstoryId) != nullptr; });
    return shown;
}

RGstoryTagDao::List RGstoryTagDao::GetDtoListGstory(int gstoryId) const {
    return MasterDao::MGstoryDao()->GetDto(gstoryId) ? All<&RGstoryTagDto::gstoryId>(gstoryId) : List();
}
