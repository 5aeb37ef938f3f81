// Shows videos that readers watch for a reward, and tells the screen that asked what has come of it:
//
//     auto* videos = IronSourceManager::Singleton();
//     videos->SetRewardedCallback([this] { rewardStatus = IronSourceManager::REWARD_STATUS::REWARDED; });
//     videos->TapShowReward(IronSourceManager::REWARD_TYPE::ROULETTE);
//
// The screen shows the loading panel before, and registers the reward with the server itself.
#pragma once

#include "core/settings.h"
#include "platform/scene/object.h"

class IronSourceManager : public Component {
public:
    static inline Setting<std::string> rewardSendAppToken{"IronSourceManager::rewardSendAppToken", ""};
    static constexpr int REWARD_PLAY_FLAG_START = 0, REWARD_PLAY_FLAG_END = 1;  // "play_flag" of the server

    enum class REWARD_TYPE { NONE, ROULETTE, STORY, CHAPTER, CANDY };    // "reward_type" of the server
    enum class REWARD_STATUS { NONE, OPEND, REWARDED, CLOSED, FAILED };  // for the screens' own use
    using Action = std::function<void()>;

    static IronSourceManager* Singleton();

    // Each takes the place of the one that another screen has left.
    void SetClosedCallback(Action action) { closedCallback = std::move(action); }
    void SetRewardedCallback(Action action) { rewardedCallback = std::move(action); }
    void SetShowFailedCallback(Action action) { showFailedCallback = std::move(action); }

    // Where there is no video, or the server doesn't take the start of the play, the reader is told so, and
    // no action runs.
    void TapShowReward(REWARD_TYPE type, int exchangeItemId = 0);

protected:
    void OnCreate() override;
    void OnPause(bool paused) override;

private:
    Task<> Play(REWARD_TYPE type, int exchangeItemId);
    void TellThatThereIsNone();

    Action closedCallback, rewardedCallback, showFailedCallback;
};
