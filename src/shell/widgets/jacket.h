// The layout "Parts/Jacket": a picture that fades in, with the title's lettering on top.
#pragma once

#include "platform/ui/ui.h"

struct MTitleDto;

// `picture` and `lettering` are URLs of pictures. `color`: the colour behind the lettering.
void ShowJacket(const Object& jacket, const std::string& picture, const std::string& lettering,
                const Color& color);
// Shows a picture with the title's name on top, in the layout "Parts/NamedJacket". `picture`: its URL.
void ShowNamedJacket(const Object& jacket, const std::string& picture, const std::string& name,
                     const MTitleDto& title);
