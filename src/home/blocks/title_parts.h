// Fills a title's card in the home.
#pragma once

#include "shell/widgets/title_picture.h"

// Shows the title's picture and description and, if it has a prologue, the button for it.
void FillTitle(const Object& card, const MTitleDto& title);
