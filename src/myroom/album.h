// What other screens may open of the reader's album: pictures to be looked at and saved, voices, music.
#pragma once

#include "core/json/record.h"
#include "state/master/config.h"

class Object;

// What somebody says when a still is touched.
struct TouchVoiceInfoDto : Json::Record {
    std::string touchPosition = OwnKey();  // names the place
    std::string voiceFileName = Optional("voice_file_name");
    std::string displayComment = Optional("display_comment");
};

// A picture or a film that a story brings.
struct AlbumItemDto : Json::Record {
    enum ALBUMTYPE { ALBUM_TYPE_STILL = 1, ALBUM_TYPE_MOVIE, ALBUM_TYPE_VOICE, ALBUM_TYPE_LIVE2D };

    bool releaseFlag = Needed("release_flag", AsFlag);  // the reader has it
    int albumType = Needed("album_type");
    std::string thumbnailFileName = Needed("thumbnail_file_name", NotNull);
    std::string downloadFileName = Needed("download_file_name", NotNull);
    std::vector<TouchVoiceInfoDto> touchVoiceInfoList = Optional("touch_voice_info", Members | IfFits);

    bool IsFilm() const { return albumType == ALBUM_TYPE_MOVIE; }
    std::string ThumbnailFileName() const { return MasterDao::SetPathUrl(thumbnailFileName); }
    std::string DownloadFileName() const { return MasterDao::SetPathUrl(downloadFileName); }
};

namespace Album {

// In a copy of the layout "Popup/Album/Picture": what it shows, or a lock.
void FillItem(const Object& cell, const AlbumItemDto& item);

// A film leads back to the present screen, and there to the story's popup.
void PlayFilm(const AlbumItemDto& film, int titleId, int gstoryId);
// Over the current screen, by its address.
void ShowPicture(const std::string& url, bool canSave);
void ShowTouchVoices(const std::string& url, const std::vector<TouchVoiceInfoDto>& voices);

// Until the reader closes it, by its path on the content server. Then it is silent, unless `closed` begins
// other music.
enum class Music { Plain, OfRoom };
void PlayMusic(const std::string& path, Music kind, std::function<void()> closed = {});

}  // namespace Album
