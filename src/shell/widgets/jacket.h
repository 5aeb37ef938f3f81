// The layout "Parts/Jacket": a picture that fades in, with the title's lettering on top.
#pragma once

#include "platform/ui/ui.h"

struct MTitleDto;

void ShowJacket(const Object& jacket, const std::string& picture, const std::string& lettering,
                const Color& color);
// The same with a name instead of the lettering: the layout "Parts/NamedJacket".
void ShowNamedJacket(const Object& jacket, const std::string& picture, const std::string& name,
                     const MTitleDto& title);
