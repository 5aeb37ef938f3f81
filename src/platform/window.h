// The app's window and main loop: 30 frames a second, and 5 when idle. Without a display, the app draws into
// memory.
#pragma once

#include "platform/draw/image.h"

namespace Window {

enum class Orientation { Portrait, Landscape };

// Draws into memory at this size, without a window.
void OpenInMemory(PixelSize size);
// Opens the window. False if there is no display or if that fails.
bool Open(const std::string& title);
void Close();

Orientation GetOrientation();
// Turns the window once the system allows it. If the reader has made it wide themselves, it stays wide.
void SetOrientation(Orientation orientation);

void Run();  // returns after the user closes the window or Quit is called
void Quit();
bool HasQuit();  // true once Quit is called or the window is closed

// Loads all pictures on the screen, draws it and returns the result.
Image TakeScreenshot();

}  // namespace Window
