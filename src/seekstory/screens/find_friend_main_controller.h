// Plays the game's effects one after the other, and ends the game when all evidence has been found.
#pragma once

#include <deque>

#include "seekstory/evidence/find_friend_evidence_status_model.h"

namespace Pirou::SeekStory {

class FindFriendMainController : public Component {
public:
    std::function<void()> onCompleteEvidence;  // called once, when the game is over

    void Init(const FindFriendRepository& repository);  // shows how much evidence there is to find
    Task<> HideSplashTask();           // shows the game's title for a moment, then starts the game
    void PlayEffect(int effectSetId);  // queues a set of effects; each set plays only once in a game

private:
    Task<> PlayEffects();  // plays the queued sets of effects
    Task<> PlayEffectSetTask(int effectSetId);
    Task<> PlayCompleteEffectTask();  // tells the reader that all evidence is found
    Task<> EndGame();                 // calls onCompleteEvidence

    FindFriendEvidenceStatusModel evidenceStatusModel_;  // which evidence has been found
    std::set<int> playedEffectSetIds_;                   // sets that have played or are queued
    std::deque<int> playingEffectSetIds_;                // queue of sets that wait to be played
    TaskHandle playTask_;                                // runs PlayEffects
    bool splashHiddenFlag_ = false;  // while it is false, effects wait, because the game's title covers them
};

}  // namespace Pirou::SeekStory
