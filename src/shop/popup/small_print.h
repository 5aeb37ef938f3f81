// Small print: grey, but for what its own tags colour otherwise. Its label is white, as tags tint that.
#pragma once

#include "platform/ui/label.h"

inline void SetSmallPrint(Label& label, const std::string& text) { label.SetText("[6d6a80]" + text); }
