// What a clip changes while it plays, and where it calls its screen: the lines of a clip in a layout.
#pragma once

#include "platform/scene/layout_values.h"
#include "platform/ui/tween.h"

// "Heart alpha", "Heart Sprite.color", "Heart at"; "alpha" alone is of the animated object itself.
struct DrivenField {
    std::function<bool(std::string_view value)> set;
};

// Values as layouts write them, each after its time in seconds: "0: 0 -40, 0.3: 0 0".
struct AnimationKeys {
    struct Key {
        float time;
        std::string text;
        std::vector<float> numbers;  // none: it can't be mixed with the next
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
    void SetDriven(DrivenField field) { field_ = std::move(field); }
    void SetKeys(AnimationKeys keys) { keys_ = std::move(keys.keys); }
    void SetCurve(Curve curve) { curve_ = curve; }

    void Show(float time);
    float End() const { return keys_.empty() ? 0 : keys_.back().time; }

private:
    std::string At(float time) const;

    DrivenField field_;
    std::vector<AnimationKeys::Key> keys_;
    Curve curve_ = Curve::Linear;  // from each key to the next
};

class AnimationMark : public Component {
public:
    std::optional<float> time;  // seconds; otherwise the clip's end
    Event<> call;
};
