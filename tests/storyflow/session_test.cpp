#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "doors/storyflow.h"
#include "shell/scenes/scene_name.h"
#include "state/master/master_dao.h"
#include "storyflow/begin/story_helper.h"
#include "tests/support/data_run.h"

namespace {

using namespace SessionDataKey;

class SessionTest : public DataRun {
protected:
    SessionTest() {
        MasterDao::CheckCommonMasterData(
            *Json::Parse(R"({"common_master_data": {"m_novel": [{"ngsid": 57}]}})"));
    }
};

TEST_F(SessionTest, AStoryGoesOnAtAScenarioOrWhereTheServerSays) {
    StoryHelper::SetContinueSession(57, 0);
    EXPECT_EQ(SessionData::Get<int>(STORY_GSTORY_ID), 57);
    EXPECT_EQ(SessionData::Get<int>(STORY_SCENARIO_ID), 0);
    EXPECT_FALSE(SessionData::Get<bool>(NOVEL_STORY_FLAG));

    SessionData::DeleteAll();

    StoryHelper::SetContinueSession(57, 1);
    EXPECT_EQ(SessionData::Get<int>(STORY_GSTORY_ID), 0);
    EXPECT_EQ(SessionData::Get<int>(STORY_SCENARIO_ID), 1);
    EXPECT_TRUE(SessionData::Get<bool>(NOVEL_STORY_FLAG));
    EXPECT_EQ(SessionData::Get<E_PlayMode>(PLAY_MODE), E_PlayMode::novel);
    SessionData::DeleteAll();

    StoryHelper::SetContinueSession(58, 1);
    EXPECT_FALSE(SessionData::Get<bool>(NOVEL_STORY_FLAG));
}

TEST_F(SessionTest, TheKindOfStoryPicksTheReader) {
    struct {
        int story, chapter;
        bool isComic, isChat;
    } const cases[] = {{6, 1, true, false}, {2, 2, true, false}, {5, 0, false, true},
                       {2, 1, false, true}, {5, 2, true, false}, {2, 0, false, false}};
    for (const auto& each : cases) {
        SCOPED_TRACE(fmt::format("story {}, chapter {}", each.story, each.chapter));
        SessionData::DeleteAll();
        StoryHelper::SetSpecialStorySession(each.story, each.chapter);
        EXPECT_EQ(SessionData::Get<bool>(COMIC_STORY_FLAG), each.isComic);
        EXPECT_EQ(SessionData::Get<bool>(CHAT_STORY_FLAG), each.isChat);
    }
}

TEST_F(SessionTest, TheLastStoryCanBeResumedWhole) {
    const Json::Object story{{"m_scenario_id", 57},
                             {"gstory_id", "101"},
                             {"title_id", 1},
                             {"story_type_id", 2},
                             {"chapter_story_type_id", 0}};
    ShortCutStoryHelper::SetStory(story);
    EXPECT_EQ(Tacet::TcPermanentData::GetData("RESUME_SCENARIO_ID"), "57");
    EXPECT_EQ(Tacet::TcPermanentData::GetData("RESUME_STORY_ID"), "101");

    ShortCutStoryHelper::SetStory({{"m_scenario_id", 58}});
    EXPECT_EQ(TakeComplaints().size(), 1u);
    EXPECT_EQ(Tacet::TcPermanentData::GetData("RESUME_SCENARIO_ID"), "57");
}

}  // namespace
