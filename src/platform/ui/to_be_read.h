// A finger means what it saw. Taps in one place, less than a second apart, are a row and mean what lay there
// for the first one. That takes each of them: a plus sign, say, or the keys beside one another. What has come
// up since takes none, or, if it came to be read and costs nothing, one once it has been whole for a second.
//
// What else comes to be read is a question, and may cost something. On a slow line an earlier tap may have
// brought it, though the other thumb has been elsewhere since. So it waits for that second wherever a finger
// has tapped within the last five, and anywhere if it was on a story. Where the finger has read one and
// stayed since, all waits for two seconds, and what costs nothing for one. A reader who taps on is heard a
// second after the tap that was too early, or once no tap has been taken for four; never while tapping
// through a story, nor by a question that comes back from below something else.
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
// Only taps are held back: lists, sliders and pages follow a finger at once. A touch elsewhere ends the row
// for all but questions, and so does a drag that moves something by more than half a fingertip, but for one
// on what goes on, which is how a page is read. One that moves nothing, such as a swipe over a question,
// counts for nothing.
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
    bool WasCovered() const { return wasCovered_; }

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
