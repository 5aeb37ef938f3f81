// What a title shows of itself in lists: its picture with its lettering, and a label where it has one.
#pragma once

#include "platform/scene/object.h"
#include "state/master/titles.h"

// Into the card's "Jacket" (Parts/Jacket) and "AdSprite".
void ShowTitlePicture(const Object& card, const MTitleDto& title);

// Its lettering, on its own colour: "Texture" and "Back". Letters may be white, or dark.
void ShowTitleLogo(const Object& logo, const MTitleDto& title);
