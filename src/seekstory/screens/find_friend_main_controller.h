// Plays the game's effects one after the other, and ends the game when all evidence has been found.
#pragma once

#include <deque>

#include "seekstory/evidence/find_friend_evidence_status_model.h"

namespace Pirou::SeekStory {

class FindFriendMainController : public Component {
public:
    std::function<void()> onCompleteEvidence;  // called once, when the game is over

    void Init(const FindFriendRepository& repository);  // shows how much evidence there is to find
    Task<> HideSplashTask();                            // shows the game's title, then starts the game
    void PlayEffect(int effectSetId);                   // queues a set of effects, which plays only once

private:
    Task<> PlayEffects();
    Task<> PlayEffectSetTask(int effectSetId);
    Task<> PlayCompleteEffectTask();
    Task<> EndGame();

    FindFriendEvidenceStatusModel evidenceStatusModel_;
    std::set<int> playedEffectSetIds_;     // includes those that are queued
    std::deque<int> playingEffectSetIds_;  // queued, not playing yet
    TaskHandle playTask_;
    bool splashHiddenFlag_ = false;  // while it is false, effects wait, because the game's title covers them
};

}  // namespace Pirou::SeekStory
