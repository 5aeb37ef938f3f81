// A picture, film or voice from a story, for the reader's album.
#pragma once

#include "core/json/record.h"
#include "state/master/config.h"

// A line that is spoken when the reader touches a part of a picture.
struct TouchVoiceInfoDto : Json::Record {
    std::string touchPosition = KeyInParent();
    std::string voiceFileName = Optional("voice_file_name");
    std::string displayComment = Optional("display_comment");  // the spoken line as a text
};

struct AlbumItemDto : Json::Record {
    // STILL: a picture.
    enum ALBUMTYPE { ALBUM_TYPE_STILL = 1, ALBUM_TYPE_MOVIE, ALBUM_TYPE_VOICE, ALBUM_TYPE_LIVE2D };

    int releaseFlag = Needed("release_flag");  // 0: the reader doesn't have it yet
    int albumType = Needed("album_type");      // what kind of item it is: ALBUM_TYPE_...
    std::string thumbnailFileName = Needed("thumbnail_file_name");
    std::string downloadFileName = Needed("download_file_name");
    std::vector<TouchVoiceInfoDto> touchVoiceInfoList = Optional("touch_voice_info", ObjectAsList | IfFits);

    bool IsFilm() const { return albumType == ALBUM_TYPE_MOVIE; }
    // These return URLs.
    std::string ThumbnailFileName() const { return MasterDao::SetPathUrl(thumbnailFileName); }
    std::string DownloadFileName() const { return MasterDao::SetPathUrl(downloadFileName); }
};
