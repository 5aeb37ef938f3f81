// A finger means what it saw. Taps in one place, less than a second apart, are a row, and a row means what
// lay there for its first tap. That takes each of them: a plus sign, say, or the keys beside one another.
// What has come up or been uncovered since takes none, nor does a question that had only just come, until the
// finger rests for a second or comes from elsewhere.
//
// A reader who taps on and on is heard all the same by what came up to be read:
// - The only button of a notice, and what else costs nothing, takes a tap of the row after a second.
// - A question for which a finger from elsewhere was a moment too early, though it was whole by then, takes
//   the next tap once it is a second old.
// - Any other question takes one after four seconds, when five taps are over, unless the row comes from
//   tapping through a story.
//
// A finger that stays in its place, with a rest before each tap, may be a tap ahead of what the reader sees,
// and so may one that taps through a story anywhere: a question takes none until it has been whole for a
// second. A reader who was a moment too early and taps on is heard a second after that tap. Where the finger
// has read a story, the question waits for two seconds, and for one if it costs nothing, as most answers do.
//
// Nothing has to be marked: the worst that a row meets is a pause. The marks:
//
//     with="Harmless" it, and what lies below it, spends nothing and begins no chapter. It takes less to mean
//                     it: a shorter rest, which shows what the last tap has done, or half a fingertip's way,
//                     as from a menu's handle to what the menu has
//     with="GoesOn"   is tapped on and on: a story's stage or page, a slider. It takes each tap, wherever the
//                     finger is, and the row goes on anywhere, also on the next screen, until the finger goes
//                     to a button that was there
//     with="Toggle"   turns something on or off. That stays as the first tap of a row has left it
//
// Only taps are held back. Lists, sliders and pages follow a finger at once, and a drag that moves something
// by more than half a fingertip ends the row, but for one on what goes on, which is how a page is read. One
// that moves nothing, such as a swipe over a question, counts for nothing.
//
// Each place that was tapped keeps its row. What may cost something looks at those of the last two seconds,
// as the other thumb may have been elsewhere between two taps, and anything else at the last one only.
#pragma once

#include "platform/scene/clock.h"
#include "platform/scene/object.h"

struct Touch;
class TouchArea;

class Harmless : public Component {};
class GoesOn : public Component {};
class Toggle : public Component {};

// What comes up to be read: a question, a notice, an offer. It knows when it is there, and so do its buttons.
class ToBeRead : public Component {
public:
    void Comes(float seconds = 0);  // it begins to appear in so many seconds
    void ComesWhenSeen();           // further down a list
    void Arrives();                 // it has been on its way until now, and is easier to read from here on
    void Goes() { wasCovered_ = true; }  // below something else: when it comes again, it isn't new

    // The app's time.
    double ShownSince() const { return shownSince_; }
    double WholeSince() const { return wholeSince_; }

    // Each touch comes by in each frame, before anybody hears of it.
    static void Pass(const Touch& touch);
    // Moves things without a finger's doing: what stands elsewhere then takes no tap until it has been seen.
    static void Shift(const std::function<void()>& move);
    // Whether a tap would count for which the finger came at that time, at this place on the area.
    static bool Takes(const TouchArea* area, Vec2 place, double came = Clock::Now());

protected:
    void OnCreate() override { Comes(); }

private:
    double shownSince_ = 0, wholeSince_ = 0;
    bool wasCovered_ = false;
};
