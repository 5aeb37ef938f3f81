// Shows videos that readers watch for a reward:
//
//     IronSourceManager::Watch(*this, IronSourceManager::REWARD_TYPE::ROULETTE, id, [this] { Turn(); });
//
// The screen must report the reward to the server itself.
#pragma once

#include "core/settings.h"
#include "platform/scene/object.h"

class IronSourceManager : public Component {
public:
    // The app's key at the video service.
    static inline Setting<std::string> rewardSendAppToken{"IronSourceManager::rewardSendAppToken", ""};
    // The server's "play_flag": a video begins or ends.
    static constexpr int REWARD_PLAY_FLAG_START = 0, REWARD_PLAY_FLAG_END = 1;

    // What the reader gets for the video, as the server's "reward_type". CANDY: the character in the reader's
    // room ends a break earlier.
    enum class REWARD_TYPE { NONE, ROULETTE, STORY, CHAPTER, CANDY };
    using Action = std::function<void()>;

    static IronSourceManager* Singleton();

    // Each call of these three functions replaces the callback that a former screen has set.
    void SetClosedCallback(Action action) { closedCallback_ = std::move(action); }
    // Called when the reader has seen enough of the video to get the reward.
    void SetRewardedCallback(Action action) { rewardedCallback_ = std::move(action); }
    void SetShowFailedCallback(Action action) { showFailedCallback_ = std::move(action); }

    // Shows a video; the reader gets no reward yet. Show the loading panel before the call. If there is no
    // video, tells the reader, and no callback runs. `id` is the id of the roulette, the exchange item or the
    // character, depending on the type.
    void TapShowReward(REWARD_TYPE type, int id);

    // Shows a video, and runs `rewarded` when the reader has seen enough of it, unless the screen is closed.
    // If no video can be shown, tells the reader.
    static void Watch(const Component& screen, REWARD_TYPE type, int id, Action rewarded);

protected:
    void OnCreate() override;
    void OnPause(bool paused) override;

private:
    Task<> Play(REWARD_TYPE type, int id);
    void ShowNoVideoMessage();

    Action closedCallback_, rewardedCallback_, showFailedCallback_;
};
