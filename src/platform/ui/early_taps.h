// Call this when a reply has changed a button, such as a star. The button then ignores taps that began before
// the change or within the next half second, because they were meant for the old state.
#pragma once

class Object;

void IgnoreEarlyTaps(const Object& button);
