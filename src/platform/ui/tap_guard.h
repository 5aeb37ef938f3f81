// Ignores taps that were meant for what lay there before a popup or a button appeared.
//
// Taps in one place, less than a second apart, form a row. It belongs to what lay there at its first tap,
// such as a plus button, which takes all of them. What has appeared since takes none; only if it must be read
// (ToBeRead) and costs nothing, it takes one after it has been fully visible for a second.
//
// Anything else that must be read is a question, and may cost something. An earlier tap may have opened it
// late, on a slow connection. So it, too, waits for a second wherever there was a tap in the last five, and
// everywhere if that was on a story. Where the reader has just tapped through a story, everything waits for
// two seconds, and what costs nothing for one. A reader who keeps tapping is heard a second after the tap
// that was too early, or once all taps have been ignored for four; never while tapping through a story, nor
// by a question that was covered and returns.
//
// Nothing needs a mark: without one, a tap may be ignored for a moment. The marks:
//
//     with="Harmless" it and its children spend nothing and begin no chapter. A shorter pause, or half a
//                     fingertip's distance, begins a new row
//     with="GoesOn"   is tapped repeatedly: a story's stage or page, a slider. It takes every tap, and the
//                     row goes on anywhere, also on the next screen, until the finger taps a button that was
//                     there
//     with="Toggle"   turns something on or off. Only the first tap of a row counts
//
// Only taps are held back: lists, sliders and pages follow a finger at once. A touch elsewhere ends the row
// for all but questions. So does a drag that moves something by more than half a fingertip, unless it is on
// GoesOn, where it turns pages. A drag that moves nothing, such as a swipe over a question, is ignored.
#pragma once

#include "platform/scene/clock.h"
#include "platform/scene/object.h"

struct Touch;
class TouchArea;

class Harmless : public Component {};
class GoesOn : public Component {};
class Toggle : public Component {};

// Marks what must be read before it is answered: a question, a notice, an offer. Knows since when it is
// visible.
class ToBeRead : public Component {
public:
    void Comes(float seconds = 0);       // it starts to appear after this many seconds
    void ComesWhenSeen();                // in a list: once it is in view
    void Arrives();                      // it has stopped moving: it can be read from now on
    void Goes() { wasCovered_ = true; }  // it is covered; it won't count as new when it returns

    // The app's time.
    double ShownSince() const { return shownSince_; }
    double WholeSince() const { return wholeSince_; }
    bool WasCovered() const { return wasCovered_; }

    // Each touch comes by in each frame, before anybody hears of it.
    static void Pass(const Touch& touch);
    // For layout changes that no finger causes: what `move` has moved ignores taps as if it had just
    // appeared.
    static void Shift(const std::function<void()>& move);
    // Whether a tap at this place counts, if the finger went down at the time `came`.
    static bool Takes(const TouchArea* area, Vec2 place, double came = Clock::Now());

protected:
    void OnCreate() override { Comes(); }

private:
    double shownSince_ = 0, wholeSince_ = 0;
    bool wasCovered_ = false;
};
