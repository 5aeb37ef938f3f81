// Starts the app, for the program, its tests and automated runs. The window, or its replacement in memory,
// and the data folder must exist already.
#pragma once

namespace App {

// The title screen appears in the next frame. Frames::EndRun ends the app.
void Start();

// Opens a link from outside, such as "pirou://title/12". Call it after Start.
void OpenLink(const std::string& link);

}  // namespace App
