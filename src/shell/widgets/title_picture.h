// Pictures of a title for lists.
#pragma once

#include "platform/scene/object.h"
#include "state/master/titles.h"

// Shows the title's cover in the card's child "Jacket" (a layout Parts/Jacket), and its label, if it has one,
// in the child "AdSprite".
void ShowTitlePicture(const Object& card, const MTitleDto& title);

// Shows the title's lettering in the child "Texture". The child "Back" gets the title's colour, because the
// letters may be white or dark.
void ShowTitleLogo(const Object& logo, const MTitleDto& title);
