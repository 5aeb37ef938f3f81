// The app's window, and its clock: 30 frames a second, asleep in between. Without a display the app draws
// into memory.
#pragma once

#include "platform/draw/image.h"

namespace Window {

enum class Orientation { Portrait, Landscape };

// The widgets take part in frames, and draw into memory, at this size.
void OpenInMemory(PixelSize size);
// False where there is no display.
bool Open(const std::string& title);
void Close();

Orientation GetOrientation();
void SetOrientation(Orientation shape);  // turns the screen

void Run();  // until the user or Quit ends it
void Quit();
bool HasQuit();  // since it was opened

// What the screen shows now, all its pictures loaded.
Image Picture();

}  // namespace Window
