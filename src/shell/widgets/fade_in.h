// Pictures of the server that fade in when they are there:
//
//     FadeInPicture(*row->Child("Texture"), story.ImgUrl(), row->Child("Loading"));
#pragma once

#include "shell/widgets/lazy_load_texture.h"

// Into the object's Texture, once that is first seen. `loading` goes then: a sign, or what stands in for the
// picture and stays where there is none. `fit` may change the place to suit the picture.
void FadeInPicture(Object& texture, std::string url, Ref<Object> loading = {},
                   std::function<void(Texture& place)> fit = {});

// A sign that something loads goes, too, when the picture can't be had.
void EndSignWithout(LazyLoadTexture& picture, Ref<Object> sign);
// Into a frame that is there only for the picture, and goes where there is none.
void HoldPicture(Object& frame, Object& texture, const std::string& url, Ref<Object> loading = {},
                 std::function<void(Texture& place)> fit = {});
