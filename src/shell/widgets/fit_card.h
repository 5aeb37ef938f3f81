// Makes a card as high as its "Blocks": the table of what it shows.
#pragma once

#include "platform/scene/object.h"

void FitCard(Object& card, float margin);  // units between its edges and what is in it
