// A finger means what it saw. Taps in one place, less than a second apart, are a row, and a row means what
// lay there for its first tap. That takes each of them: a plus sign, say, or the keys beside one another.
// What has come up or been uncovered since takes one only after it has stood there for a second. A finger
// that comes from elsewhere means what it touches, as soon as that could be seen.
//
// Who reads a story taps anywhere on its stage or page: such a row goes on anywhere, also on the next screen.
// What has come up since may cost something there, or begin a chapter, and takes none of a row. Who goes to a
// button that was there, such as the menu's, has stopped reading: what it opens is heard as everywhere else.
//
// Nothing has to be marked. A mark only lets more through:
//
//     with="GoesOn"   takes each tap: a story's stage or page, an effect that a tap skips
//     with="Free"     it, and what lies below it, costs nothing and begins no chapter: who reads on gets
//                     there after a second, too, and half a fingertip is way enough to mean it, as from a
//                     menu's handle to what the menu has
//
// Only taps are held back. Lists, sliders and pages follow a finger at once, and a drag ends the row, but for
// one on a story's page, which is how that is read.
#pragma once

#include "platform/scene/object.h"

struct Touch;
class TouchArea;

class GoesOn : public Component {};
class Free : public Component {};

// What comes up to be read: a question, a notice, an offer. It knows when it is there, and so do its buttons.
class ToBeRead : public Component {
public:
    void Comes(float seconds = 0);  // it begins to appear in so many seconds
    void ComesWhenSeen();           // further down a list
    void Arrives();                 // it has been on its way until now, and is easier to read from here on

    // The app's time.
    double ShownSince() const { return shownSince_; }
    double WholeSince() const { return wholeSince_; }

    // Another screen is there.
    static void NewScreen(bool isStory);

    // Each touch comes by in each frame, before anybody hears of it.
    static void Pass(Touch& touch);
    // Whether a tap would count that began now, at this place on the area.
    static bool Takes(const TouchArea* area, Vec2 place);
    // Whether the tap that is heard now comes too soon after the first of its row to mean what that has
    // changed. A button that opens and closes the same thing doesn't go by such a tap.
    static bool IsSecondTap();

protected:
    void OnCreate() override { Comes(); }

private:
    double shownSince_ = 0, wholeSince_ = 0;
};
