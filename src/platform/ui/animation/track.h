// The parts of an animation clip in a layout: tracks change fields over time, marks call methods of the
// screen.
#pragma once

#include "platform/scene/layout_values.h"
#include "platform/ui/tween.h"

// The field that a track changes: "Heart alpha", "Heart Sprite.color" or "Heart at". "alpha" alone is a field
// of the animated object itself.
struct DrivenField {
    std::function<bool(std::string_view value)> set;  // false if the field doesn't accept the value
};

// Values in the format of layouts, each with its time in seconds: "0: 0 -40, 0.3: 0 0".
struct AnimationKeys {
    struct Key {
        float time;
        std::string text;
        std::vector<float> numbers;  // numbers or colour channels in `text`; empty: the value jumps
        bool isColor = false;

        std::string MixWith(const Key& next, float share) const;
    };
    std::vector<Key> keys;
};

template <>
struct LayoutValues::Reader<DrivenField> {
    static bool Read(std::string_view text, Object& host, DrivenField& value);
};
template <>
struct LayoutValues::Reader<AnimationKeys> {
    static bool Read(std::string_view text, Object& host, AnimationKeys& value);
};

class AnimationTrack : public Component {
public:
    void SetDrivenField(DrivenField field) { field_ = std::move(field); }
    void SetKeys(AnimationKeys keys) { keys_ = std::move(keys.keys); }
    void SetCurve(Curve curve) { curve_ = curve; }

    void Show(float time);
    float EndTime() const { return keys_.empty() ? 0 : keys_.back().time; }

private:
    std::string ValueAt(float time) const;

    DrivenField field_;
    std::vector<AnimationKeys::Key> keys_;
    Curve curve_ = Curve::Linear;
};

class AnimationMark : public Component {
public:
    std::optional<float> time;  // in seconds; by default the end of the clip
    Event<> call;               // fires when the clip reaches the mark
};
