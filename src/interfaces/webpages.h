// To a screen by the name that the server has for it, on its pages and in its banners.
#pragma once

namespace SceneLinks {

// For a banner. A name that none may have, and a screen with nothing to show, do nothing.
void Follow(std::string_view name);

}  // namespace SceneLinks
