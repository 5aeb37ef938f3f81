// What the lists of pictures share.

#include "catalogue/catalogue.h"
#include "core/storage/session_data.h"
#include "myroom/album.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

using namespace SessionDataKey;

void Album::FillItem(const Object& cell, const AlbumItemDto& item) {
    SetShown(cell, "NoImage", !item.releaseFlag);
    SetShown(cell, "Movie", item.releaseFlag && item.IsFilm());
    SetShown(cell, "Voice", item.releaseFlag && !item.touchVoiceInfoList.empty());
    if (item.releaseFlag) FadeInPicture(*cell.Child("Texture"), item.ThumbnailFileName());
}

void Album::PlayFilm(const AlbumItemDto& film, int titleId, int gstoryId) {
    const std::string url = film.DownloadFileName();
    if (url.empty()) return;
    SessionData::Set(STORY_DETAIL_POPUP_FROM_MOVIE_FLAG, 1);
    SessionData::Set(MOVIE_GSTORY_ID, gstoryId);
    Titles::PlayMovie(url, std::to_string(titleId), SessionData::Get(SCENE_NAME, SceneName::HomeScene));
}
