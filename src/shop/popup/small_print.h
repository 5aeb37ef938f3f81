// Shows small print in grey, except for text with its own colour tags. The label must be white, because its
// colour is multiplied with that of the tags.
#pragma once

#include "platform/ui/label.h"

inline void SetSmallPrint(Label& label, const std::string& text) { label.SetText("[6d6a80]" + text); }
