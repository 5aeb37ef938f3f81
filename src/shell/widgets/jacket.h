// The layout "Parts/Jacket": a picture that fades in and, on a fade into its title's colour, the lettering.
#pragma once

#include "platform/ui/ui.h"

struct MTitleDto;

void ShowJacket(const Object& jacket, const std::string& picture, const std::string& lettering,
                const Color& color);
// The layout "Parts/NamedJacket", in the title's colours.
void ShowNamedJacket(const Object& jacket, const std::string& picture, const std::string& name,
                     const MTitleDto& title);
