// What a title shows of itself in the home: its picture with its lettering, its label, and what it tells.
#pragma once

#include "platform/scene/object.h"
#include "state/master/titles.h"

void ShowTitlePicture(const Object& card, const MTitleDto& title);
// ... with what it tells, and the way into its prologue.
void FillTitle(const Object& card, const MTitleDto& title);
