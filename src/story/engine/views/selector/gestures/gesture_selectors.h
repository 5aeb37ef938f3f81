// What an animated question is made of: objects that the reader drags, flicks or taps, each for one choice; a
// countdown; and what plays after the choice. Their looks are clips of the layout. These tell the clips what
// has happened, by the values "Dragging", "Selected" (1: this one, 2: another), "SelectNumber" and "TimeUp".
#pragma once

#include "platform/ui/animation/animator.h"
#include "story/engine/views/selector/gestures/drag_object.h"

namespace ScriptEngine::Selector {

class Selectorbase : public Component {
public:
    int _Number = 0;  // the choice that it stands for, from 0
    Ref<Animator> animator_;

protected:
    void OnCreate() override;

    // All that are chosen in the same way hear of it.
    enum class Way { Drag, Flick, Tap };
    virtual Way GetWay() const = 0;
    void Choose() const;  // the first choice counts, and none after its time

private:
    bool isDecided_ = false;
};

class DraggableSelector : public Selectorbase {
public:
    Ref<DragObject> _DragObject;

protected:
    void OnCreate() override;
    Way GetWay() const override { return Way::Drag; }
};

class FlickableSelector final : public DraggableSelector {
    Way GetWay() const override { return Way::Flick; }
};

class TappableSelector final : public Selectorbase {
public:
    void OnSelect() { Choose(); }

private:
    Way GetWay() const override { return Way::Tap; }
};

// Time is up when its clip "TimeUp" begins.
class TimerAnimation final : public Component {
protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    bool isNotify_ = false;
};

// Ends the question: nothing else in a layout does.
class Answering : public Component {
protected:
    void Answer(int number);  // the first one counts

private:
    bool isDone_ = false;
};

// The question is answered when its clip "CompleteAll" begins: with the first choice where nobody has chosen.
class ResultAnimController final : public Answering {
protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    int selectedNumber_ = 0;
};

// One of the app's own sounds, whenever its object is shown.
class AudioData final : public Component {
public:
    std::string clip_;

protected:
    void OnEnable() override;
};

}  // namespace ScriptEngine::Selector
