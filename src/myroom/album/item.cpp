// Fills the entries in lists of the album's pictures, and plays its films.

#include "core/storage/session_data.h"
#include "interfaces/catalogue.h"
#include "interfaces/myroom.h"
#include "shared/story/album_item.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

void Album::FillItem(const Object& cell, const AlbumItemDto& item) {
    // Until its release, a picture shows only "NoImage": the film and voice marks are hidden, and
    // the thumbnail isn't loaded.
    SetShown(cell, "NoImage", !item.releaseFlag);
    SetShown(cell, "Movie", item.releaseFlag && item.IsFilm());
    SetShown(cell, "Voice", item.releaseFlag && !item.touchVoiceInfoList.empty());
    if (item.releaseFlag) FadeInPicture(*cell.Child("Texture"), item.ThumbnailFileName());
}

void Album::PlayFilm(const AlbumItemDto& film, int titleId, int gstoryId) {
    const std::string url = film.DownloadFileName();
    // Without a URL there is nothing to play, so the call does nothing.
    if (url.empty()) return;
    // The scene from the session goes along with the film; if none is stored, it is the home.
    const SceneName screen = SessionData::Get(SessionDataKey::SCENE_NAME, SceneName::HomeScene);
    Titles::PlayMovie(url, std::to_string(titleId), screen, {.storyId = gstoryId});
}
