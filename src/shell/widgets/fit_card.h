// Makes a card as tall as its child "Blocks", the table with its contents.
#pragma once

#include "platform/scene/object.h"

void FitCard(Object& card, float margin);  // `margin`: units above and below the contents
