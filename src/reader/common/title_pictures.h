// Pictures that all stories of a title share. They came with its materials; any of them may be missing.
#pragma once

#include "platform/draw/picture.h"

namespace TitlePictures {

std::optional<std::filesystem::path> File(std::string_view name);  // nothing where there is none
PictureRef Load(std::string_view name);                            // for small ones: it decodes at once

}  // namespace TitlePictures
