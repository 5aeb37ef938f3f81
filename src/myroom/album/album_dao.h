// What the server says of the reader's album: the titles that have pictures, and the pictures of one.
#pragma once

#include "myroom/album.h"
#include "platform/scene/task.h"
#include "state/master/config.h"

struct AlbumDto : Json::Record {
    enum ALBUMTYPE { ALBUM_TYPE_STILL = 1, ALBUM_TYPE_MOVIE, ALBUM_TYPE_VOICE, ALBUM_TYPE_LIVE2D };

    int albumId = Needed("m_album_id");
    int gstoryId = Needed("m_gstory_id");               // that brings it
    bool releaseFlag = Needed("release_flag", AsFlag);  // the reader has it
    int albumType = Needed("album_type");
    std::string thumbnailFileName = Needed("thumbnail_file_name", NotNull);
    std::string downloadFileName = Needed("download_file_name", NotNull);
    std::vector<TouchVoiceInfoDto> touchVoiceInfoList = Optional("touch_voice_info", Members | IfFits);

    std::string ThumbnailFileName() const { return MasterDao::SetPathUrl(thumbnailFileName); }
    std::string DownloadFileName() const { return MasterDao::SetPathUrl(downloadFileName); }
};

struct AlbumDao {
    using AlbumList = std::vector<AlbumDto>;

    std::vector<AlbumList> mainAlbumList;  // by the title's characters that have main stories
    AlbumList subAlbumList;

    static Task<AlbumDao> Using(int titleId);  // nothing in it where the call has failed
};

struct AlbumTitleDao {
    static Task<std::vector<int>> Using();  // the newest first
};
