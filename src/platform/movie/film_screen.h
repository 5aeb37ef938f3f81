// Plays a film over the whole screen.
#pragma once

#include "platform/movie/film.h"

namespace FilmScreen {

// Plays a film. Returns when it is over, or when the reader touches the screen or presses the back key. All
// other sounds pause while it plays. The film also stops if the waiting task does.
//
//     co_await FilmScreen::Show(file, volume);
Task<Film::End> Show(std::filesystem::path file, float volume);
bool IsOpen();

}  // namespace FilmScreen
