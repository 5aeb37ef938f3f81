// Finds the places on the screen that a journey names by their text.
#pragma once

#include "platform/scene/geometry.h"

class Object;

namespace ScreenText {

enum class PlaceFilter { Visible, Touchable };

// Returns the places that match the words, in pixels, from top to bottom and from left to right. These are
// the texts that are equal to the words. If there are none, they are the touchable objects with this name, or
// else the texts that contain the words. Also searches open web pages, while the app keeps running.
std::vector<Vec2> Find(std::string_view words, PlaceFilter need);

// An object, or a text in a web page, that reacts to a tap.
struct Target {
    std::string words;    // text or name by which Find(words) finds the target
    int matchNumber = 1;  // which of the places that Find(words) returns, from 1
    std::string name;     // name of the object; empty in a web page
};
std::vector<Target> Targets();
bool HasTargets();
// Whether a tap on the object does anything. False for disabled buttons, web views, and objects that only
// block touches to what is behind them.
bool ReactsToTap(const Object& touchable);

// All readable texts, and the names of all objects that can be touched.
std::string DescribeScreen();

}  // namespace ScreenText
