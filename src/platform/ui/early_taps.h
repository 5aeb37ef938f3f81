// For a button that a reply has just switched, such as a star. Taps that began before, or within the next
// half second, are ignored: they meant its old state.
#pragma once

class Object;

void IgnoreEarlyTaps(const Object& button);
