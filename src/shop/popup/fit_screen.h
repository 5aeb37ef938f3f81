// Makes popups with a list fit a landscape screen.
#pragma once

class Object;

// Makes the popup lower, so that its list scrolls. Texts keep their size.
void FitScreen(Object& sheet);
