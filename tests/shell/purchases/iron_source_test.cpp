/*
 * Checks how a rewarded video is announced to the server, played and reported back. The fixture
 * runs the manager against a test server, and a fake video service records each placement and
 * sends its events at once. The server call comes first and the video follows, so the tests wait
 * for the recorded placement and then inspect the call.
 */
#include <gmock/gmock.h>

#include "platform/device/rewarded_videos.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/purchases/iron_source_manager.h"
#include "tests/support/server_screen.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Reward = IronSourceManager::REWARD_TYPE;

// Finishes each video within Show, as rewarded and then closed, so a test needs no wait between
// the two events.
class Videos : public RewardedVideos {
public:
    // Keeps a reference to the caller's list, which must outlive this service.
    explicit Videos(std::vector<std::string>& shown) : shown_(shown) {}
    bool IsAvailable() override { return true; }
    void Show(const std::string& placement, std::function<void(Event)> onEvent) override {
        shown_.push_back(placement);
        onEvent(Event::Rewarded);
        onEvent(Event::Closed);
    }

private:
    std::vector<std::string>& shown_;
};

class RewardedVideoTest : public ServerScreen {
protected:
    RewardedVideoTest() {
        BecomeUser();
        manager_->SetRewardedCallback([this] { heard_.push_back("rewarded"); });
        manager_->SetClosedCallback([this] { heard_.push_back("closed"); });
    }
    // Plays a video. Returns the ids that the server gets: of the roulette, the exchange item and the
    // character.
    std::vector<std::int64_t> Play(Reward reward) {
        shown_.clear();
        // Shown on purpose, because the manager has to take the panel away before the video covers
        // the screen.
        CommonWebRequest::GetLoadingPanel()->Visible();
        manager_->TapShowReward(reward, 12);
        EXPECT_TRUE(WaitUntil([this] { return !shown_.empty(); }));
        EXPECT_FALSE(CommonWebRequest::GetLoadingPanel()->Host().IsActive());
        const Json::Object fields = LastCall(CairnConfig::API_REWARD_PLAY_HISOTRY);
        EXPECT_EQ(fields.at("play_flag"), 0);
        // The placement is the reward type as text, so server and video service are told the same
        // reward.
        EXPECT_THAT(shown_, ElementsAre(std::to_string(fields.at("reward_type").as_int64())));
        return {fields.at("m_roulette_id").as_int64(), fields.at("m_exchange_item_id").as_int64(),
                fields.at("m_chara_id").as_int64()};
    }

    // Created after the base class has set up the screen and before the constructor body registers
    // the callbacks.
    IronSourceManager* manager_ = Object::Create("IronSourceManager")->Add<IronSourceManager>();
    std::vector<std::string> shown_, heard_;
};

TEST_F(RewardedVideoTest, TellsTheServerWhichRewardAVideoIsFor) {
    SetService<RewardedVideos>(std::make_unique<Videos>(shown_));
    // The same id 12 goes into a different field for each reward, and the other fields are 0.
    // CHAPTER has no field, so its id isn't sent.
    EXPECT_THAT(Play(Reward::ROULETTE), ElementsAre(12, 0, 0));
    EXPECT_THAT(heard_, ElementsAre("rewarded", "closed"));
    EXPECT_THAT(Play(Reward::STORY), ElementsAre(0, 12, 0));
    EXPECT_THAT(Play(Reward::CHAPTER), ElementsAre(0, 0, 0));
    EXPECT_THAT(Play(Reward::CANDY), ElementsAre(0, 0, 12));
}

TEST_F(RewardedVideoTest, AVideoStillPlaysIfTheServerCallFails) {
    SetService<RewardedVideos>(std::make_unique<Videos>(shown_));
    server_->SetFault(CairnConfig::API_REWARD_PLAY_HISOTRY, Sample::Fault::InternalError);
    manager_->TapShowReward(Reward::CHAPTER, 12);
    ASSERT_TRUE(Sees("リトライ"));
    EXPECT_THAT(shown_, IsEmpty());
    // Closes the offer to retry without using it. The video waits for this and then plays although
    // the server was never told.
    CommonPopupManager::ClosePopup();
    EXPECT_TRUE(WaitUntil([this] { return !shown_.empty(); }));
}

TEST_F(RewardedVideoTest, NoVideoOpensOverTheTitleScreen) {
    SetService<RewardedVideos>(std::make_unique<Videos>(shown_));
    // Keeps the manager alive into the title scene. If it were destroyed with the old scene, the
    // absence of a video would prove nothing.
    manager_->Host().SurviveScenes();
    server_->SetFault(CairnConfig::API_REWARD_PLAY_HISOTRY, 200,
                      R"({"result": true, "data": {"common_master_data": {"m_title": 5}}})");
    manager_->TapShowReward(Reward::CHAPTER, 12);
    ASSERT_TRUE(Sees("ファイルの取得に失敗したため"));
    TapText("はい");
    ASSERT_TRUE(Arrives(SceneName::TopScene));
    // Gives a delayed video time to appear before its absence is checked.
    Wait(2);
    EXPECT_THAT(shown_, IsEmpty());
    EXPECT_FALSE(TakeWarnings().empty());
}

TEST_F(RewardedVideoTest, TellsTheReaderIfNoVideoIsAvailable) {
    // No video service is set here. The manager must hide this panel and report the error to the
    // server once, without announcing a video or calling back.
    CommonWebRequest::GetLoadingPanel()->Visible();
    manager_->TapShowReward(Reward::CHAPTER, 12);
    EXPECT_TRUE(Sees("現在視聴できる動画がありません"));
    EXPECT_FALSE(CommonWebRequest::GetLoadingPanel()->Host().IsActive());
    EXPECT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_ERROR_CALL) == 1; }));
    EXPECT_THAT(server_->Calls(CairnConfig::API_REWARD_PLAY_HISOTRY), IsEmpty());
    EXPECT_THAT(heard_, IsEmpty());
}

}  // namespace
