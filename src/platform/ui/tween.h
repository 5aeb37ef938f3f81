// Changes a value over time. It runs while it is enabled, and disables itself at the end, so a tween in a
// layout starts when its object is shown. An object has at most one tween of each type: starting another
// restarts it.
//
//     TweenAlpha::Begin(popup, 0, 1, {.duration = 0.3f, .delay = 0.3f});
#pragma once

#include "platform/enum_names.h"
#include "platform/scene/event.h"
#include "platform/scene/object.h"

// How the speed changes on the way. EaseInBack first moves back, EaseOutBack first moves too far.
enum class Curve { Linear, EaseIn, EaseOut, EaseInOut, EaseInBack, EaseOutBack };
BOOST_DESCRIBE_ENUM(Curve, Linear, EaseIn, EaseOut, EaseInOut, EaseInBack, EaseOutBack)
float Ease(Curve curve, float share);  // how far the value has moved after this share of the time

// Loop: begins again at `from`, without end. PingPong: runs back and forth, without end.
enum class TweenStyle { Once, Loop, PingPong };
BOOST_DESCRIBE_ENUM(TweenStyle, Once, Loop, PingPong)

struct TweenTiming {
    float duration = 1;  // seconds
    float delay = 0;     // seconds before it starts to change the value
    Curve curve = Curve::Linear;
    TweenStyle style = TweenStyle::Once;
};

class Tween : public Component {
public:
    TweenTiming timing;
    // Fires only with TweenStyle::Once. Call Set, not Add, because an earlier use may have left a handler.
    Event<> finished;

    void SetDuration(float seconds) { timing.duration = seconds; }
    void SetDelay(float seconds) { timing.delay = seconds; }
    void SetCurve(Curve curve) { timing.curve = curve; }
    void SetStyle(TweenStyle style) { timing.style = style; }

    void PlayForward() { Play(1); }
    void PlayBackward() { Play(-1); }
    void Rewind();   // shows the start value; doesn't start or stop the tween
    void Restart();  // runs from the start, delay included
    bool IsRunning() const { return IsEnabled(); }

protected:
    virtual void Apply(float share) = 0;  // sets the value: 0 is `from`, 1 is `to`
    void OnUpdate() override;

private:
    void Play(int direction);
    void Show(float progress);  // as a share of the duration

    float progress_ = 0;
    float waited_ = 0;
    int direction_ = 1;
};

// Kind is the derived class, Value the type of the value that changes.
template <class Kind, class Value>
class TweenOf : public Tween {
public:
    Value from{}, to{};

    // Starts the tween. Shows `from` immediately, even if there is a delay.
    static Kind* Begin(Object& object, const Value& from, const Value& to, const TweenTiming& timing) {
        Kind* tween = object.GetOrAdd<Kind>();
        tween->from = from;
        tween->to = to;
        tween->timing = timing;
        tween->Restart();
        return tween;
    }
    // Starts from the object's current value.
    static Kind* Begin(Object& object, const Value& to, const TweenTiming& timing) {
        return Begin(object, Kind::CurrentValue(object), to, timing);
    }

protected:
    void Apply(float share) override { Kind::Set(Host(), Mix(from, to, share)); }

private:
    static Value Mix(const Value& from, const Value& to, float share) {
        if constexpr (std::is_same_v<Value, Color>) {
            return ::Mix(from, to, share);
        } else {
            return from + (to - from) * share;
        }
    }
};

// Changes the alpha of the object's widget or, without a widget, of its panel.
struct TweenAlpha : TweenOf<TweenAlpha, float> {
    static float CurrentValue(const Object& object);
    static void Set(Object& object, float alpha);
    // Fades in or out, unless it already does. Can be called in every frame.
    static void FadeInOrOut(Object& object, bool isShown, const TweenTiming& timing);
};
struct TweenColor : TweenOf<TweenColor, Color> {
    static Color CurrentValue(const Object& object);
    static void Set(Object& object, const Color& color);
};
struct TweenPosition : TweenOf<TweenPosition, Vec3> {
    static Vec3 CurrentValue(const Object& object) { return object.Position(); }
    static void Set(Object& object, const Vec3& position) { object.SetPosition(position); }
};
struct TweenScale : TweenOf<TweenScale, Vec3> {
    static Vec3 CurrentValue(const Object& object) { return object.Scale(); }
    static void Set(Object& object, const Vec3& scale) { object.SetScale(scale); }
};
struct TweenRotation : TweenOf<TweenRotation, Vec3> {
    static Vec3 CurrentValue(const Object& object) { return object.Rotation(); }
    static void Set(Object& object, const Vec3& rotation) { object.SetRotation(rotation); }
};
