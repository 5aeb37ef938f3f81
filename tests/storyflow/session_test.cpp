/*
 * Checks what is stored around the start of a story: the session flags that select the comic or
 * chat screen, and the permanent record of the story last read.
 */
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/storyflow.h"
#include "storyflow/begin/story_helper.h"
#include "tests/support/data_run.h"

namespace {

using namespace SessionDataKey;

using SessionTest = DataRun;

TEST_F(SessionTest, TheKindOfStorySelectsTheReadingScreen) {
    struct {
        int story, chapter;
        // A comic kind wins over chat on either side: story 5 alone is chat, but with chapter 2 it
        // is comic. Story 2 follows its chapter, and chapter 0 sets neither flag.
        bool isComic, isChat;
    } const cases[] = {{6, 1, true, false}, {2, 2, true, false}, {5, 0, false, true},
                       {2, 1, false, true}, {5, 2, true, false}, {2, 0, false, false}};
    for (const auto& each : cases) {
        SCOPED_TRACE(fmt::format("story {}, chapter {}", each.story, each.chapter));
        // Clears the flags of the previous case, which could otherwise hide a missing write.
        SessionData::DeleteAll();
        StoryHelper::SetSpecialStorySession(each.story, each.chapter);
        EXPECT_EQ(SessionData::Get<bool>(COMIC_STORY_FLAG), each.isComic);
        EXPECT_EQ(SessionData::Get<bool>(CHAT_STORY_FLAG), each.isChat);
    }
}

TEST_F(SessionTest, TheLastReadStoryIsStoredOnlyIfItsDataIsComplete) {
    const Json::Object story{{"m_scenario_id", 57},
                             {"gstory_id", "101"},
                             {"title_id", 1},
                             {"story_type_id", 2},
                             {"chapter_story_type_id", 0}};
    ShortCutStoryHelper::SetStory(story);
    EXPECT_EQ(Tacet::TcPermanentData::GetData("RESUME_SCENARIO_ID"), "57");
    EXPECT_EQ(Tacet::TcPermanentData::GetData("RESUME_STORY_ID"), "101");

    // Incomplete data must give one warning and leave the stored 57 in place, not 58.
    ShortCutStoryHelper::SetStory({{"m_scenario_id", 58}});
    EXPECT_EQ(TakeWarnings().size(), 1u);
    EXPECT_EQ(Tacet::TcPermanentData::GetData("RESUME_SCENARIO_ID"), "57");
}

}  // namespace
