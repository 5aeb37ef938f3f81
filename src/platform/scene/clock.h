// The app's time. It stands still within a frame, and tests set its steps.
#pragma once

namespace Clock {

std::int64_t Frame();  // the number of the current frame
double Now();          // seconds since the start of the app, as its frames have counted them
float Delta();         // seconds that the current frame stands for

void Advance(float seconds);  // begins a frame; Frames::Tick calls it

}  // namespace Clock
