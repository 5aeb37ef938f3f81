// Components of animated questions: objects to drag, flick or tap, one for each choice; a countdown; and the
// animation after the choice. The animations are in the layout. The components start them by setting the
// animator's values "Dragging", "Selected" (1: this choice, 2: another one), "SelectNumber" and "TimeUp".
#pragma once

#include "platform/ui/animation/animator.h"
#include "story/engine/views/selector/gestures/drag_object.h"

namespace ScriptEngine::Selector {

// The base of objects that make a choice when the reader drags, flicks or taps them.
class Selectorbase : public Component {
public:
    int _Number = 0;  // index of the choice that the object makes
    Ref<Animator> animator_;

protected:
    void OnCreate() override;

    // The gesture that makes the choice. When a choice is made, all objects with the same gesture are told
    // its index, and show whether it was theirs.
    enum class Gesture { Drag, Flick, Tap };
    virtual Gesture GetGesture() const = 0;
    void Choose() const;  // makes the choice; does nothing after the first one, or when time is up

private:
    bool isDecided_ = false;
};

class DraggableSelector : public Selectorbase {
public:
    Ref<DragObject> _DragObject;

protected:
    void OnCreate() override;
    Gesture GetGesture() const override { return Gesture::Drag; }
};

class FlickableSelector final : public DraggableSelector {
    Gesture GetGesture() const override { return Gesture::Flick; }
};

class TappableSelector final : public Selectorbase {
public:
    void OnSelect() { Choose(); }

private:
    Gesture GetGesture() const override { return Gesture::Tap; }
};

// The countdown. Time is up when its animation "TimeUp" starts.
class TimerAnimation final : public Component {
protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    bool isNotify_ = false;
};

// The base of components that end the question. The layout of a question needs one of them.
class AnswerReporter : public Component {
protected:
    void ReportAnswer(int number);  // answers the question; further calls do nothing

private:
    bool isAnswered_ = false;
};

// Answers the question when its animation "CompleteAll" starts. If nothing was chosen, the first choice is
// the answer.
class ResultAnimController final : public AnswerReporter {
protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    int selectedNumber_ = 0;
};

// Plays one of the app's own sounds whenever its object is shown.
class AudioData final : public Component {
public:
    std::string clip_;  // name of the sound

protected:
    void OnEnable() override;
};

}  // namespace ScriptEngine::Selector
