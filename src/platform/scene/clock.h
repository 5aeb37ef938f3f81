// The app's time. It stands still within a frame, and tests set its steps.
#pragma once

namespace Clock {

std::int64_t Frame();  // the number of the current frame
double Now();          // seconds since the start of the app, as its frames have counted them
double Passed();       // ... and as the world has: the app may have been put away, or the device asleep
double Skipped();      // the difference: what has passed without a frame
float Delta();         // seconds that the current frame stands for

void Advance(float seconds);  // begins a frame; Frames::Tick calls it
void Skip(double seconds);    // passed without a frame: what moves goes on where it was

}  // namespace Clock
