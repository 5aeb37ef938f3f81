// On a screen that lies on its side there is less room for a sheet with a list.
#pragma once

class Object;

// The sheet gets shorter, and its list scrolls: both stay large enough to read.
void FitScreen(Object& sheet);
