// Makes a card as high as its child "Blocks", the table with its contents.
#pragma once

#include "platform/scene/object.h"

void FitCard(Object& card, float margin);  // units above and below the contents
