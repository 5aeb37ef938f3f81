// Plays the game's effects one after the other, and ends the game when all evidence has been found.
#pragma once

#include <deque>

#include "seekstory/evidence/find_friend_evidence_status_model.h"

namespace Pirou::SeekStory {

class FindFriendMainController : public Component {
public:
    std::function<void()> onCompleteEvidence;  // called once, when the game is over

    void Init(const FindFriendRepository& repository);
    Task<> HideSplashTask();           // shows the game's title for a moment, then starts the game
    void PlayEffect(int effectSetId);  // queues a set of effects; each set plays only once in a game

private:
    Task<> PlayEffects();
    Task<> PlayEffectSetTask(int effectSetId);
    Task<> PlayCompleteEffectTask();  // tells the reader that all evidence is found
    Task<> EndGame();

    FindFriendEvidenceStatusModel evidenceStatusModel_;
    std::set<int> playedEffectSetIds_;
    std::deque<int> playingEffectSetIds_;  // waiting to be played
    TaskHandle playing_;
    bool splashHiddenFlag_ = false;  // while it is false, the game's title would hide the effects
};

}  // namespace Pirou::SeekStory
