// The app's start, as the program, its tests and the tour make it. The window, or the memory that takes its
// place, and the data folder are there already.
#pragma once

namespace App {

// The title screen is there after the next frame. Frames::EndRun ends the app.
void Start();

// A link from outside, such as "pirou://title/12". The app is there, or at its title screen.
void Open(const std::string& link);

}  // namespace App
