// Shows videos that readers watch for a reward:
//
//     IronSourceManager::Watch(*this, IronSourceManager::REWARD_TYPE::ROULETTE, id, [this] { Turn(); });
//
// The screen registers the reward with the server itself.
#pragma once

#include "core/settings.h"
#include "platform/scene/object.h"

class IronSourceManager : public Component {
public:
    static inline Setting<std::string> rewardSendAppToken{"IronSourceManager::rewardSendAppToken", ""};
    static constexpr int REWARD_PLAY_FLAG_START = 0, REWARD_PLAY_FLAG_END = 1;  // "play_flag" of the server

    enum class REWARD_TYPE { NONE, ROULETTE, STORY, CHAPTER, CANDY };  // "reward_type" of the server
    using Action = std::function<void()>;

    static IronSourceManager* Singleton();

    // Each takes the place of the one that another screen has left.
    void SetClosedCallback(Action action) { closedCallback_ = std::move(action); }
    void SetRewardedCallback(Action action) { rewardedCallback_ = std::move(action); }
    void SetShowFailedCallback(Action action) { showFailedCallback_ = std::move(action); }

    // Where there is no video, the reader is told so, and no action runs. The screen shows the loading panel
    // before.
    // `id`: the roulette's, the exchange item's or the character's, whatever the type rewards.
    void TapShowReward(REWARD_TYPE type, int id);

    // All of it, for screens that reward a reader who has seen enough of the video. `rewarded` runs unless
    // the screen has gone; where a video can't be shown, the reader is told so.
    static void Watch(const Component& screen, REWARD_TYPE type, int id, Action rewarded);

protected:
    void OnCreate() override;
    void OnPause(bool paused) override;

private:
    Task<> Play(REWARD_TYPE type, int id);
    void TellThatThereIsNone();

    Action closedCallback_, rewardedCallback_, showFailedCallback_;
};
