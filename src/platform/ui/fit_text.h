// Room for a text among others on its line.
#pragma once

#include "platform/ui/label.h"

// As wide as its text, up to `most` units.
void FitText(Label& label, float most);
