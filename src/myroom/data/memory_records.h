// What the reader and a character have been through: the entries of the room's memories. A key may be
// missing.
#pragma once

#include "core/json/record.h"
#include "state/master/config.h"

struct MemoryStoryDto : Json::Record {
    int gstoryId = Optional("m_gstory_id");
    int getItemId = Optional("m_get_item_id");
    std::string gachaSeriesTitle = Optional("gacha_series_title");  // the event that it comes from
    std::string details = Optional("details");  // of one that is still locked: what opens it
    int newFlag = Optional("new_flag");
    int releaseFlag = Optional("release_flag");  // 1: it can be read
    int sortNumber = Optional("sort_number");
};

struct MemoryAlbumDto : Json::Record {
    int albumType = Optional("album_type");  // 1 a still, 2 a movie
    std::string thumbnailFileName = Optional("thumbnail_file_name");
    std::string downloadFileName = Optional("download_file_name");
    std::string name = Optional("name");
    int newFlag = Optional("new_flag");
    int releaseFlag = Optional("release_flag");  // 1: the reader has it
    int sortNumber = Optional("sort_number");

    std::string ThumbnailFileName() const { return MasterDao::SetPathUrl(thumbnailFileName); }
    std::string DownloadFileName() const { return MasterDao::SetPathUrl(downloadFileName); }
};

struct MemoryMessageDto : Json::Record {
    int gstoryId = Optional("m_gstory_id");
    std::string caption = Optional("memory_title");
    std::string startDate = Optional("start_date");  // shown as it is
    int unplayedFlag = Optional("unplayed_flag");
    int sortNumber = Optional("sort_number");
};
