// The app's time, which only changes from frame to frame. Tests choose how long a frame takes.
#pragma once

namespace Clock {

std::int64_t FrameNumber();
double Now();       // seconds: the sum of all frame durations
double RealTime();  // seconds since the start, also those in the background
double Skipped();   // seconds without frames: in the background, asleep, or in a long pause
float Delta();      // duration of the current frame in seconds

void Advance(float seconds);  // begins a frame; called by Frames::Tick
void Skip(double seconds);    // adds time without frames, so animations don't jump

}  // namespace Clock
