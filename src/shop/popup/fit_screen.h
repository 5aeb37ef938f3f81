// Makes popups with a list fit a landscape screen.
#pragma once

class Object;

// Makes a popup lower, so that its list scrolls. Texts keep their size. `sheet` is the popup's frame.
void FitScreen(Object& sheet);
