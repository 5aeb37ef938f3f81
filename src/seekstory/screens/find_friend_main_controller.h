// Plays the game's effects one after the other, and ends the game when everything is found.
#pragma once

#include <deque>

#include "seekstory/evidence/find_friend_evidence_status_model.h"

namespace Pirou::SeekStory {

class FindFriendMainController : public Component {
public:
    std::function<void()> onCompleteEvidence;

    void Init(const FindFriendRepository& repository);
    Task<> HideSplashTask();           // the game begins
    void PlayEffect(int effectSetId);  // once in a game, when those before it have ended

private:
    Task<> PlayEffects();
    Task<> PlayEffectSetTask(int effectSetId);
    Task<> PlayCompleteEffectTask();
    Task<> EndGame();

    FindFriendEvidenceStatusModel evidenceStatusModel_;
    std::set<int> playedEffectSetIds_;
    std::deque<int> playingEffectSetIds_;  // that wait
    TaskHandle playing_;
    bool splashHiddenFlag_ = false;  // effects would play unseen below it
};

}  // namespace Pirou::SeekStory
