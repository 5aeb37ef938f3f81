// Plays the clips that a layout names. They drive what it has built, and call its screen at their marks.
//
//     <Widget name="Effect" Animator.start="Wait">
//         <Sprite name="Heart" sprite="heart" size="64 64"/>
//         <Clip name="Show" trigger="ShowTrigger" next="Beat">
//             <Track drives="Heart alpha" keys="0: 0, 0.3: 1"/>
//             <Track drives="Heart scale" keys="0: 0.6, 0.3: 1" curve="EaseOutBack"/>
//             <Mark call="Anim_OnFinishShow"/>
//         </Clip>
//         <Clip name="Beat" loop="true"> … </Clip>
//     </Widget>
//
// The screen starts them by a trigger or by name: animator->Trigger("ShowTrigger"). What they have changed
// stays as it is at their end.
#pragma once

#include "platform/ui/animation/track.h"

class AnimationClip : public Component {
public:
    std::string trigger;             // that starts it
    std::vector<std::string> after;  // only from these clips; none: from any
    std::vector<std::string> when;   // only while the values are these: "Rarity 3, IsLast true"
    std::string next;                // goes on with this one at its end
    bool loop = false;
    float seconds = 0;  // it lasts as long as its keys and marks, and at least so long

    float Length() const;
    void Show(float time) const;
    // The marks from one time to another, the second included.
    std::vector<Ref<AnimationMark>> Marks(float from, float to) const;
};

class Animator : public Component {
public:
    void Play(const std::string& clip);  // from its start
    // Starts the first clip that waits for it and may begin now. Otherwise nothing happens.
    void Trigger(const std::string& name);
    // For the clips' conditions; true is 1. One that has no trigger begins when its own become true.
    void Set(const std::string& name, int value);
    void Hold(bool holds) { isHeld_ = holds; }  // time stands still for it
    // The rest of the clip at once, its marks included.
    void Finish();

    const std::string& State() const { return state_; }  // the clip that plays or, at rest, the last one
    bool IsPlaying() const { return static_cast<bool>(clip_); }

    void SetStart(std::string clip) { start_ = std::move(clip); }  // plays whenever the object is shown

protected:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override { clip_ = nullptr; }

private:
    std::vector<AnimationClip*> Clips() const;
    bool MayBegin(const AnimationClip& clip) const;
    void Begin(AnimationClip& clip);
    void GoTo(float time);

    std::string start_, state_;
    std::map<std::string, int, std::less<>> values_;
    Ref<AnimationClip> clip_;
    float time_ = 0;  // seconds of the clip
    bool isHeld_ = false;
    int beginnings_ = 0;  // a mark's call may start another clip, or the same one anew
};
