// A finger means what it saw. Whoever taps on in one place, less than a second apart, taps a row, and means
// what lay there for its first tap: that takes each of them, a plus sign for instance. Something else has
// come to lie there, or was uncovered, since then: it takes one only after it has stood there for a second. A
// finger that comes from elsewhere means what it touches, as soon as that could be seen.
//
// Who reads a story taps anywhere on its page or stage, so the row goes on anywhere, also on the screen that
// follows. There, what has come up may cost something, or begin a chapter: it takes none of a row.
//
// Nothing has to be marked. A mark only lets more through:
//
//     with="GoesOn"   each tap just goes on: a stage, a page, an effect that can be skipped
//     with="Free"     costs nothing and begins no chapter, also for what lies below it: in a story, who taps
//     on
//                     gets there after a second
//
// Only taps are held back. Lists, sliders and pages follow a finger at once, and a drag ends the row, but for one
// on a story's page: that is how it is read.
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

protected:
    void OnCreate() override { Comes(); }

private:
    double shownSince_ = 0, wholeSince_ = 0;
};
