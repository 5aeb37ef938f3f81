// For a button that shows what a reply has just turned around, such as a star. A finger that was on its way
// by then, or comes half a second later, meant the star as it was.
#pragma once

class Object;

void HasTurned(const Object& button);
