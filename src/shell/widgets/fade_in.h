// Pictures from the server that fade in when they have loaded:
//
//     FadeInPicture(*row->Child("Texture"), story.ImgUrl(), row->Child("Loading"));
#pragma once

#include "shell/widgets/lazy_load_texture.h"

// Loads the picture into the object's Texture when it is first visible, then hides `loading`. If there is no
// picture, hides `loading` only if it is a spinner (the sprite "loading"); a placeholder stays. `fit` may
// resize the texture to suit the picture.
void FadeInPicture(Object& texture, std::string url, Ref<Object> loading = {},
                   std::function<void(Texture& place)> fit = {});

// Hides a loading spinner if the picture can't be loaded. FadeInPicture does this itself.
void HideSpinnerOnFailure(LazyLoadTexture& picture, Ref<Object> spinner);
// Loads a picture that fades in, and hides its `frame` if there is none. `frame` must contain nothing else.
void FadeInFramedPicture(Object& frame, Object& texture, const std::string& url, Ref<Object> loading = {},
                         std::function<void(Texture& place)> fit = {});
