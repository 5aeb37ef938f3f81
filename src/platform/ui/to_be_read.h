// What has to be read before it is touched: a question, a notice, an offer. Who reads a story by tapping on
// and on doesn't see at once that something else has come to lie under the finger. Taps that go on from
// before it came answer it, or close it, once it has been there for a second. Where a tap binds the reader,
// the finger has to rest first.
#pragma once

#include "platform/scene/object.h"

struct Touch;
class TouchArea;

class ToBeRead : public Component {
public:
    void Comes(float seconds = 0);  // it will be there in so many seconds, whole and in its place
    void ComesWhenSeen();           // further down a list
    // A tap on it spends something, or begins a chapter. What is named after closing only closes.
    void SetBinding(bool binding) { isBinding_ = binding; }
    bool IsBinding() const { return isBinding_; }

    // Another screen takes the story's place: a finger that taps on touches nothing there before it has
    // rested.
    static void NewScreen();

    // Each touch comes by in each frame, before anybody hears of it.
    static void Pass(Touch& touch);
    // Whether a tap that began now would count there.
    static bool Takes(const TouchArea* area);

protected:
    void OnCreate() override { Comes(); }

private:
    double there_ = 0;  // the app's time
    bool isBinding_ = false;
};
