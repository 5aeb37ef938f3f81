// Opens a screen by the name that the server's web pages and banners use for it.
#pragma once

namespace SceneLinks {

// Does nothing if the name isn't allowed in banners, or if the screen has nothing to show.
void Open(std::string_view name);

}  // namespace SceneLinks
