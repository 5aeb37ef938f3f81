// Pictures of the server that fade in when they are there:
//
//     FadeInPicture(*row->Child("Texture"), story.ImgUrl(), row->Child("Loading"));
#pragma once

#include "shell/widgets/lazy_load_texture.h"

// Loads the picture into the object's Texture when it is first visible, then hides `loading`: a spinner, or a
// placeholder that stays if there is no picture. `fit` may resize the texture to suit the picture.
void FadeInPicture(Object& texture, std::string url, Ref<Object> loading = {},
                   std::function<void(Texture& place)> fit = {});

// A sign that something loads goes, too, when the picture can't be had.
void HideSpinnerOnFailure(LazyLoadTexture& picture, Ref<Object> sign);
// Into a frame that is there only for the picture, and goes where there is none.
void FadeInFramedPicture(Object& frame, Object& texture, const std::string& url, Ref<Object> loading = {},
                         std::function<void(Texture& place)> fit = {});
