/*
 * Runs the game from its title to its end. PlayEffect() puts a set of effects in a queue, and one
 * background task, PlayEffects(), takes the sets out in order and plays their steps. That task
 * first waits until HideSplashTask() has set `splashHiddenFlag_`. Evidence is added to the status
 * model after its effect has been shown, and once the queue is empty the model decides whether
 * EndGame() follows. Init() has to come first, because it fills the model from the repository.
 */
#include "seekstory/screens/find_friend_main_controller.h"

#include "platform/scene/component_types.h"
#include "seekstory/evidence/find_friend_evidence_list_view.h"
#include "seekstory/screens/find_friend_effects.h"
#include "seekstory/screens/find_friend_root.h"

namespace Pirou::SeekStory {

namespace {

constexpr Seconds kSplash{2}, kSplashFade{0.4f}, kComplete{2.5f};

using EffectType = MEffect::EffectType;

// Returns the records that belong to these steps, such as the texts of notifications.
template <class T>
std::vector<T> DetailsOf(std::span<const MEffect> steps, const std::vector<T>& records) {
    // The result keeps the order of the steps, not that of the records. A step without a record is
    // left out, so the result can be shorter than `steps`.
    std::vector<T> details;
    for (const MEffect& step : steps) {
        const auto detail = std::ranges::find(records, step.m_effect_id, &T::m_effect_id);
        if (detail != records.end()) details.push_back(*detail);
    }
    return details;
}

}  // namespace

void FindFriendMainController::Init(const FindFriendRepository& repository) {
    evidenceStatusModel_ = FindFriendEvidenceStatusModel(repository);
    Host().First<FindFriendEvidenceListView>()->Init(evidenceStatusModel_);
}

Task<> FindFriendMainController::HideSplashTask() {
    Object& splash = *Host().Child("Splash");
    // The title stays for 2 seconds and fades for 0.4, so effects queued at the start wait about
    // 2.4 seconds. The flag is set only after the title is hidden.
    co_await kSplash;
    TweenAlpha::Begin(splash, 0, {.duration = kSplashFade.seconds});
    co_await kSplashFade;
    splash.SetShown(false);
    splashHiddenFlag_ = true;
    // The game usually ends after an effect. If no post, comment or profile has one, it ends here.
    const FindFriendRepository& all = Get<FindFriendRoot>()->Repository();
    const auto plays = [](const auto& each) { return each.m_effect_set_id > 0; };
    if (std::ranges::none_of(all.storySNSPostMaster, plays) &&
        std::ranges::none_of(all.storySNSCommentMaster, plays) &&
        std::ranges::none_of(all.storySNSProfileMaster, plays))
        co_await EndGame();
}

void FindFriendMainController::PlayEffect(int effectSetId) {
    // Ids are never removed from this set, so a second request for an id does nothing, whether the
    // first one is waiting, playing or done.
    if (!playedEffectSetIds_.insert(effectSetId).second) return;
    playingEffectSetIds_.push_back(effectSetId);
    // One task serves the whole queue. Starting a second one while it runs would let two sets play
    // at once.
    if (!playTask_.IsRunning()) playTask_ = Start(PlayEffects());
}

Task<> FindFriendMainController::PlayEffects() {
    while (!splashHiddenFlag_) co_await NextFrame{};
    while (!playingEffectSetIds_.empty()) {
        // The id is copied and removed before its set plays, so the queue holds only sets that
        // still wait. Sets queued during the wait below are played by a later round of this loop.
        const int next = playingEffectSetIds_.front();
        playingEffectSetIds_.pop_front();
        co_await PlayEffectSetTask(next);
    }
    // The check comes after the loop, so sets that are already queued behind the last piece of
    // evidence still play before the end.
    if (evidenceStatusModel_.IsCompleted()) co_await EndGame();
}

Task<> FindFriendMainController::EndGame() {
    co_await PlayCompleteEffectTask();
    // The exchange empties the member before the call, so the callback can't run a second time,
    // even if EndGame() does.
    if (onCompleteEvidence) std::exchange(onCompleteEvidence, {})();
}

// Plays consecutive steps of the same type as one list, because each call of
// FindFriendNotificatoinEffect::Show() replaces the notifications before it.
Task<> FindFriendMainController::PlayEffectSetTask(int effectSetId) {
    const FindFriendRepository& all = Get<FindFriendRoot>()->Repository();
    const std::vector<MEffect> steps = SelectSorted(all.effectMaster, &MEffect::m_effect_set_id, effectSetId);
    for (auto group = steps.begin(); group != steps.end();) {
        const EffectType type = group->effect_type;
        // Finds the first step of another type. Steps of the types Notification, Notification,
        // Feeling, Notification form three groups, of two, one and one steps.
        const auto end = std::find_if(group, steps.end(),
                                      [type](const MEffect& step) { return step.effect_type != type; });
        const std::span<const MEffect> together(group, end);
        // Moves on before the `continue` below, which would otherwise repeat the same group
        // forever.
        group = end;
        // Nothing waits for notifications: the next group starts right after Show(). Feelings and
        // evidence are awaited.
        if (type == EffectType::Notification)
            Host().First<FindFriendNotificatoinEffect>()->Show(
                DetailsOf(together, all.notificationEffectMaster));
        if (type == EffectType::Feeling)
            co_await Host().First<FindFriendFeelingEffect>()->ShowTask(
                DetailsOf(together, all.feelingEffectMaster));
        if (type != EffectType::Evidence) continue;
        const std::vector<MEvidenceEffect> captures = DetailsOf(together, all.evidenceEffectMaster);
        for (const MEvidenceEffect& capture : captures) {
            co_await Host().First<FindFriendEvidenceEffect>()->ShowTask(capture);
            // Counts the evidence only after its effect has ended. PlayEffects() asks for
            // completeness after the whole set, so the count is up to date by then.
            evidenceStatusModel_.ObtainEvidence(capture.m_evidence_id);
        }
    }
}

Task<> FindFriendMainController::PlayCompleteEffectTask() {
    Object& effect = *Host().Child("Effects/Complete");
    effect.SetShown(true);
    co_await kComplete;
    effect.SetShown(false);
}

static const auto type = ComponentType<FindFriendMainController>("SeekStory.FindFriendMainController");

}  // namespace Pirou::SeekStory
