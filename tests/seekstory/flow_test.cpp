// The way of a reader from the game into its chapter, and what the server hears of it.

#include "sample/server/belongings.h"
#include "seekstory/screens/find_friend_main_controller.h"
#include "seekstory/screens/find_friend_root.h"
#include "tests/support/story_reader.h"

namespace {

using CairnConfig::API_STORY_END;
using CairnConfig::API_STORY_START;
using Pirou::SeekStory::FindFriendMainController;
using Pirou::SeekStory::FindFriendRoot;

class FlowTest : public StoryReader {
protected:
    static constexpr int kHat = 103, kHatScenario = 201031;

    FlowTest() {
        server_->Change(server_->Calls(CairnConfig::API_GET_COMMON_USER).front().userId,
                        [](Sample::User& user) { Sample::Own(user, Sample::Goods::Story, kHat); });
    }
};

TEST_F(FlowTest, TheStoryWaitsForItsGameAndEndsAsAnyOther) {
    StoryHelper::SetContinueSession(kHat, kHatScenario);
    Go(SceneName::StoryScene);
    ASSERT_TRUE(WaitUntil([] { return FindFriendRoot::Singleton() != nullptr; }));
    Wait(5);
    EXPECT_FALSE(server_->Calls(API_STORY_START).empty());
    EXPECT_TRUE(server_->Calls(API_STORY_END).empty());
    EXPECT_TRUE(ScriptEngine::StoryHandler::Singleton()->PlayerTextHistory().empty());

    FindFriendRoot::Singleton()->Get<FindFriendMainController>()->onCompleteEvidence();
    Read(0, [this] { return !server_->Calls(API_STORY_END).empty(); });
    EXPECT_EQ(FindFriendRoot::Singleton(), nullptr);
    const Json::Object end = server_->Calls(API_STORY_END).front().fields;
    EXPECT_EQ(end.at("scenario_id"), kHatScenario);
    EXPECT_EQ(end.at("gstory_id"), "103");
}

}  // namespace
