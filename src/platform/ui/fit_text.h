// Limits the width of a label that shares its line with other widgets.
#pragma once

#include "platform/ui/label.h"

// Makes the label as wide as its text, but not wider than `most` units.
void FitText(Label& label, float most);
