// What a title shows of itself in the home.
#pragma once

#include "shell/widgets/title_picture.h"

// Its picture, what it tells, and the way into its prologue.
void FillTitle(const Object& card, const MTitleDto& title);
