// Pictures of the server that fade in when they are there:
//
//     FadeInPicture(*row->Child("Texture"), story.ImgUrl(), row->Child("Loading"));
#pragma once

#include "platform/ui/ui.h"

// Into the object's Texture, once that is first seen. `loading` goes then. `fit` may change the place to suit
// the picture.
void FadeInPicture(Object& texture, std::string url, Ref<Object> loading = {},
                   std::function<void(Texture& place)> fit = {});
