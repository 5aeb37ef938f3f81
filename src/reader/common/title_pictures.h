// Pictures that all stories of a title share. They are downloaded with the title, but any of them may be
// missing.
#pragma once

#include "platform/draw/picture.h"

namespace TitlePictures {

std::optional<std::filesystem::path> File(std::string_view name);  // the picture's path; nullopt if missing
PictureRef Load(std::string_view name);  // blocks while it decodes: only for small pictures

}  // namespace TitlePictures
