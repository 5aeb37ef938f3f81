// What has to be read before it is touched: a question, a notice, an offer. It comes to lie under a finger
// that may still be tapping. Each button that spends something, or settles a question, says so in its layout
// and takes no finger before a reader could see it:
//
//     <Include layout="Parts/MainButton" name="ExchangeButton" with="Answers" …/>
//
// Who reads a story taps on and on: there, nothing takes such a finger until it has rested, or until the new
// thing has been there for a second. Where a tap binds the reader, only the rest counts.
#pragma once

#include "platform/scene/object.h"

struct Touch;
class TouchArea;

class Answers : public Component {
public:
    double There() const { return there_; }  // the app's time at which it has faded in

protected:
    void OnEnable() override;

private:
    double there_ = 0;
};
// A button that only closes what it belongs to says that, too.
class Closes : public Component {};

class ToBeRead : public Component {
public:
    void Comes(float seconds = 0);  // it will be there in so many seconds, whole and in its place
    void ComesWhenSeen();           // further down a list
    // In a story each tap on it spends something, or begins a chapter; but for what only closes it.
    void SetBinding(bool binding) { isBinding_ = binding; }
    bool IsBinding() const { return isBinding_; }

    // Another screen is there. One that takes a story's place is touched by nobody who hasn't rested.
    static void NewScreen(bool isStory);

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
