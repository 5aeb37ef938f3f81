// Ignores a tap if a popup or a button has just appeared in that place: the tap was meant for something else.
//
// Taps in one place, less than a second apart, form a series. An area that was there at the first tap, such
// as a plus button, accepts all taps of the series. A newer area ignores them until it has been fully visible
// for four seconds without an accepted tap. A newer notice, which must be read (ToBeRead) but costs nothing,
// accepts a tap after one second.
//
// A question must be read, too, but may cost something. On a slow connection, it may open some seconds after
// the tap that asked for it. So if there was a tap in the same place in the last five seconds, or a tap on a
// story anywhere, the question must have been fully visible for a second. A tap that is too early makes the
// reader wait for another second. A question that was covered and is visible again ignores the whole series.
//
// While the reader taps through a story, new areas ignore all taps, except for notices. Just after that,
// everything in the same place waits for two seconds, or for one if it costs nothing.
//
// Objects work without a mark, but then may ignore a tap for a moment. These are the marks:
//
//     with="Harmless" the object and its children cost nothing and start no chapter. A shorter pause, or
//                     half a fingertip's distance, begins a new series
//     with="GoesOn"   is tapped repeatedly: a story's page, or a slider. It accepts every tap, unless the
//                     series includes a tap on a Toggle. The series continues anywhere, also on the next
//                     screen, until the reader taps a button that was already there
//     with="Toggle"   turns something on or off. Only the first tap of a series counts
//
// Only taps are ignored: lists, sliders and pages follow a finger immediately. A touch in another place ends
// the series, except for questions. A drag that moves something by more than half a fingertip ends it, too,
// except on a GoesOn area, where it turns pages. A drag that moves nothing, such as a swipe over a question,
// has no effect.
#pragma once

#include "platform/scene/clock.h"
#include "platform/scene/object.h"

struct Touch;
class TouchArea;

class Harmless : public Component {};
class GoesOn : public Component {};
class Toggle : public Component {};

// Marks something that must be read before the reader taps it: a question, a notice, an offer. Records since
// when it is visible.
class ToBeRead : public Component {
public:
    void MarkShown(float seconds = 0);  // it begins to appear after this many seconds
    void MarkShownWhenInView();         // counts as shown once it is scrolled into view
    void MarkReadable();                // it has stopped moving, so it can be read from now on
    // Something covers it, so it won't count as new when it is visible again.
    void MarkCovered() { wasCovered_ = true; }

    // Since when it is visible, and since when it can be read, in the app's time (Clock::Now).
    double ShownSince() const { return shownSince_; }
    double ReadableSince() const { return readableSince_; }
    bool WasCovered() const { return wasCovered_; }

    // Records a touch, because earlier taps decide whether later ones count. Called for each touch in each
    // frame, before its handlers.
    static void RecordTouch(const Touch& touch);
    // Calls `move`, which changes the layout without the reader having caused it. The areas that it moves
    // ignore taps as if they had just appeared.
    static void GuardMovedAreas(const std::function<void()>& move);
    // Whether a tap at this place counts, if the finger went down at the time `came`.
    static bool AcceptsTap(const TouchArea* area, Vec2 place, double came = Clock::Now());

protected:
    void OnCreate() override { MarkShown(); }

private:
    double shownSince_ = 0, readableSince_ = 0;
    bool wasCovered_ = false;
};
