// The entries of the room's memories: stories, pictures and messages that the reader has shared with a
// character.
#pragma once

#include "core/json/record.h"
#include "state/master/config.h"

struct MemoryStoryDto : Json::Record {
    int gstoryId = Optional("m_gstory_id");
    int getItemId = Optional("m_get_item_id");  // ID of the item that a tap on the picture shows; 0: none
    std::string gachaSeriesTitle = Optional("gacha_series_title");  // the event that the story comes from
    std::string details = Optional("details");                      // how to unlock a locked story
    int newFlag = Optional("new_flag");
    int releaseFlag = Optional("release_flag");  // 1: the reader can read it
    int sortNumber = Optional("sort_number");
};

struct MemoryAlbumDto : Json::Record {
    int albumType = Optional("album_type");  // 1: a picture, 2: a film
    std::string thumbnailFileName = Optional("thumbnail_file_name");
    std::string downloadFileName = Optional("download_file_name");  // path of the full picture or film
    std::string name = Optional("name");
    int newFlag = Optional("new_flag");
    int releaseFlag = Optional("release_flag");  // 1: the reader has it
    int sortNumber = Optional("sort_number");

    // URLs of the small picture, and of the full picture or film.
    std::string ThumbnailFileName() const { return MasterDao::SetPathUrl(thumbnailFileName); }
    std::string DownloadFileName() const { return MasterDao::SetPathUrl(downloadFileName); }
};

// A message from the character, which is a short story.
struct MemoryMessageDto : Json::Record {
    int gstoryId = Optional("m_gstory_id");
    std::string caption = Optional("memory_title");
    std::string startDate = Optional("start_date");  // date of the message, as text for the list
    int unplayedFlag = Optional("unplayed_flag");
    int sortNumber = Optional("sort_number");
};
