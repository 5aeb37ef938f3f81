// The app's time. It stands still within a frame, and tests set its steps.
#pragma once

namespace Clock {

std::int64_t Frame();  // the number of the current frame
double Now();          // app time: the sum of all frames, in seconds
double RealTime();     // the same, plus the time in the background or asleep
double Skipped();      // only that time, in which no frame ran
float Delta();         // seconds that the current frame stands for

void Advance(float seconds);  // begins a frame; Frames::Tick calls it
void Skip(double seconds);    // adds time without frames: animations don't jump

}  // namespace Clock
