// Plays animations that a layout defines as clips. They change fields of the objects in the layout, and call
// methods of the screen at their marks.
//
//     <Widget name="Effect" with="Animator">
//         <Sprite name="Heart" sprite="heart" size="64 64"/>
//         <Clip name="Show" trigger="ShowTrigger" next="Beat">
//             <Track drives="Heart alpha" keys="0: 0, 0.3: 1"/>
//             <Track drives="Heart scale" keys="0: 0.6, 0.3: 1" curve="EaseOutBack"/>
//             <Mark call="Anim_OnFinishShow"/>
//         </Clip>
//         <Clip name="Beat" loop="true"> … </Clip>
//     </Widget>
//
// The screen starts a clip by trigger or name: animator->Trigger("ShowTrigger"). When a clip ends, the
// changed values stay.
#pragma once

#include "platform/ui/animation/track.h"

class AnimationClip : public Component {
public:
    std::string trigger;             // Animator::Trigger starts it with this name
    std::vector<std::string> after;  // can only start after one of these clips; empty: after any
    std::vector<std::string> when;   // needs these values from Animator::Set: "Rarity 3, IsLast true"
    std::string next;                // name of the clip that follows it
    bool loop = false;
    float seconds = 0;  // minimum length; keys and marks can make it longer

    float Length() const;
    void Show(float time) const;  // sets the fields to their values at this time
    // The marks after the time `from`, up to and including the time `to`.
    std::vector<Ref<AnimationMark>> Marks(float from, float to) const;
};

class Animator : public Component {
public:
    void Play(const std::string& clip);  // from the beginning
    // Starts the first clip with this trigger whose conditions are met, if there is one.
    void Trigger(const std::string& name);
    // Sets a value for the clips' conditions; true is 1. Starts a clip without a trigger if its conditions
    // are now met.
    void Set(const std::string& name, int value);
    void SetPaused(bool pause) { isPaused_ = pause; }
    // Jumps to the end of the clip, and calls its remaining marks.
    void Finish();

    const std::string& ClipName() const { return clipName_; }  // name of the current or last clip
    bool IsPlaying() const { return static_cast<bool>(clip_); }

    // Sets the clip that plays when the object is shown.
    void SetStartClip(std::string clip) { startClipName_ = std::move(clip); }

protected:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override { clip_ = nullptr; }

private:
    std::vector<AnimationClip*> Clips() const;
    bool MayBegin(const AnimationClip& clip) const;
    void Begin(AnimationClip& clip);
    void GoTo(float time);

    std::string startClipName_, clipName_;
    std::map<std::string, int, std::less<>> values_;
    Ref<AnimationClip> clip_;
    float time_ = 0;
    bool isPaused_ = false;
    int startCount_ = 0;  // increased when a clip starts, so that GoTo notices it
};
