/*
 * Fills two callbacks of the page screens at start, which open the album's pictures and play
 * music.
 */
#include "doors/myroom.h"
#include "platform/at_start.h"
#include "shell/web/page_screens.h"

static const AtStart bindings([] {
    pageScreens->AlbumDownload = [](std::string url) { Album::ShowPicture(url, true); };
    pageScreens->BgmPlay = [](std::string path) { Album::PlayMusic(path, Album::Music::Plain); };
});
