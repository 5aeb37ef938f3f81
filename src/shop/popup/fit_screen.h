// Makes popups with a list fit a landscape screen.
#pragma once

class Object;

// Reduces the popup's height if it doesn't fit the screen. Its list then scrolls, and texts keep their size.
// `sheet` is the popup's frame.
void FitScreen(Object& sheet);
