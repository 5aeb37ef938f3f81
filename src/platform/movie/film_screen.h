// A film over the whole screen.
#pragma once

#include "platform/movie/film.h"

namespace FilmScreen {

// Until it is over, or the reader touches it or goes back. Everything else that sounds rests meanwhile. It
// ends with the task that waits for it.
//
//     co_await FilmScreen::Show(file, volume);
Task<Film::End> Show(std::filesystem::path file, float volume);
bool IsOpen();

}  // namespace FilmScreen
