/*
 * Plays one clip at a time by showing its tracks at a time that advances with each frame, and
 * firing the marks passed on the way. Play, Trigger and Set choose a clip among the animator's
 * direct children and hand it to Begin. OnUpdate and Finish then move it with GoTo, which also
 * repeats the clip, ends it or starts the next one. A mark's call can change or destroy the
 * animator, so GoTo checks its state after each.
 */
#include "platform/ui/animation/animator.h"

#include "platform/log.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"

namespace {
constexpr float kBeforeStart = -1;  // so that a mark at 0 s is reached
}

float AnimationClip::Length() const {
    float length = seconds;
    for (const auto* track : Host().All<AnimationTrack>(SearchScope::All))
        length = std::max(length, track->EndTime());
    // A mark without a time belongs at the end, so it can't add to the length; Marks gives it the
    // length as its time.
    for (const auto* mark : Host().All<AnimationMark>(SearchScope::All))
        length = std::max(length, mark->time.value_or(0));
    return length;
}

void AnimationClip::Show(float time) const {
    for (auto* track : Host().All<AnimationTrack>(SearchScope::All)) track->Show(time);
}

std::vector<Ref<AnimationMark>> AnimationClip::Marks(float from, float to) const {
    std::vector<Ref<AnimationMark>> marks;
    const float length = Length();
    for (auto* mark : Host().All<AnimationMark>(SearchScope::All)) {
        const float time = mark->time.value_or(length);
        if (time > from && time <= to) marks.emplace_back(mark);
    }
    // Marks with equal times stay in the order in which they were found.
    std::ranges::stable_sort(marks, {}, [length](const auto& mark) { return mark->time.value_or(length); });
    return marks;
}

std::vector<AnimationClip*> Animator::Clips() const {
    std::vector<AnimationClip*> clips;
    for (const auto& child : Host().ChildList()) {
        if (auto* clip = child->Get<AnimationClip>()) clips.push_back(clip);
    }
    return clips;
}

void Animator::OnEnable() {
    if (!startClipName_.empty() && !clip_) Play(startClipName_);
}

void Animator::Play(const std::string& name) {
    for (AnimationClip* clip : Clips()) {
        if (clip->Host().Name() == name) return Begin(*clip);
    }
    Log::Error("{} has no animation \"{}\"", Host().Name(), name);
}

void Animator::Begin(AnimationClip& clip) {
    clip_ = &clip;
    clipName_ = clip.Host().Name();
    time_ = kBeforeStart;
    ++startCount_;
    // Shows the first state at once, so the old one isn't visible until the next update.
    clip.Show(0);
}

bool Animator::MayBegin(const AnimationClip& clip) const {
    // clipName_ keeps its value after a clip has ended, so this also finds the last clip.
    if (!clip.after.empty() && std::ranges::find(clip.after, clipName_) == clip.after.end()) return false;
    return std::ranges::all_of(clip.when, [this](const std::string& condition) {
        // Splits at the last space: "Rarity 3" becomes the name "Rarity" and the wanted value "3".
        const std::size_t space = condition.rfind(' ');
        const std::string wanted = condition.substr(space + 1);
        const auto value = values_.find(condition.substr(0, space));
        // A value that was never set counts as 0, so "IsLast false" is met from the beginning.
        const int now = value == values_.end() ? 0 : value->second;
        return wanted == "true" ? now != 0 : wanted == "false" ? now == 0 : wanted == std::to_string(now);
    });
}

void Animator::Trigger(const std::string& name) {
    bool isKnown = false;
    for (AnimationClip* clip : Clips()) {
        if (clip->trigger != name) continue;
        if (MayBegin(*clip)) return Begin(*clip);
        // A known trigger whose conditions aren't met is no error, so only an unknown one is
        // logged.
        isKnown = true;
    }
    if (!isKnown) Log::Error("{} has no animation with the trigger \"{}\"", Host().Name(), name);
}

void Animator::Set(const std::string& name, int value) {
    const auto [known, isNew] = values_.try_emplace(name, value);
    // Setting the same value again does nothing, so a caller may repeat it without restarting the
    // clip.
    if (!isNew && std::exchange(known->second, value) == value) return;
    for (AnimationClip* clip : Clips()) {
        const bool isAsked = std::ranges::any_of(
            clip->when, [&](const std::string& condition) { return condition.starts_with(name + " "); });
        if (clip->trigger.empty() && isAsked && MayBegin(*clip)) return Begin(*clip);
    }
}

void Animator::OnUpdate() {
    // The first step counts from 0, not from kBeforeStart: after 0.02 s it shows 0.02 and fires
    // the marks after -1 up to 0.02.
    if (clip_ && !isPaused_) GoTo(std::max(time_, 0.0f) + Clock::Delta());
}

void Animator::Finish() {
    if (clip_) GoTo(clip_->Length());
}

void Animator::GoTo(float time) {
    const float length = clip_->Length();
    const bool hasEnded = time >= length;
    clip_->Show(std::min(time, length));
    const int startCount = startCount_;
    const Ref<Animator> self = this;
    // time_ advances before any mark is fired, so each mark is passed once. The fields are already
    // at their new values when the calls run.
    for (const auto& mark : clip_->Marks(std::exchange(time_, time), time)) {
        if (mark) mark->call.Fire();
        // The call may have destroyed this animator, so `self` is tested before any member is
        // read. The other tests notice that it was disabled or that a clip was started, even the
        // same one again.
        if (!self || !clip_ || startCount != startCount_) return;
    }
    if (!hasEnded) return;
    // A loop of length 0 would end in every frame, so it ends like a normal clip. Time beyond the
    // length is dropped: after 1.02 s of a 1 s loop, the next round begins at 0.
    if (clip_->loop && length > 0) {
        time_ = kBeforeStart;
        return;
    }
    // Copied first, because clip_ is cleared before Play. If Play finds no such clip, IsPlaying is
    // then false.
    const std::string next = clip_->next;
    clip_ = nullptr;
    if (!next.empty()) Play(next);
}

static const auto clip = ComponentType<AnimationClip>("Clip")
                             .Field("trigger", &AnimationClip::trigger)
                             .Field("after", &AnimationClip::after)
                             .Field("when", &AnimationClip::when)
                             .Field("next", &AnimationClip::next)
                             .Field("loop", &AnimationClip::loop)
                             .Field("seconds", &AnimationClip::seconds);
// Setting "start" doesn't play anything by itself; OnEnable reads the name, so a later change
// counts from the next time the object is shown.
static const auto animator = ComponentType<Animator>("Animator")
                                 .Field("start", &Animator::SetStartClip)
                                 .Method("Play", &Animator::Play)
                                 .Method("Trigger", &Animator::Trigger)
                                 .Method("Finish", &Animator::Finish);
