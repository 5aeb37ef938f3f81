// Where the words of a journey are on the screen.
#pragma once

#include "platform/scene/geometry.h"

class Object;

namespace ScreenText {

enum class Need { Sight, Touch };  // Touch: a finger must be able to reach it, too

// Where to touch what shows these words, in pixels, from above to below and from left to right. It says
// exactly that, or is something to touch that has it as its name, as buttons without a text do; or else it
// has it in its text. The app runs on meanwhile if a web page is open.
std::vector<Vec2> Find(std::string_view words, Need need);

// Something that does something when it is tapped.
struct Target {
    std::string words;  // with which Find finds it,
    int which = 1;      // at this place from 1
    std::string name;   // of the object; a page's texts have none
};
std::vector<Target> Targets();
bool HasTargets();
// What only keeps touches from what lies below it doesn't.
bool Responds(const Object& touchable);

// All that is to be read, and the names of what can be touched.
std::string Screen();

}  // namespace ScreenText
