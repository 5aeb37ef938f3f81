/*
 * Checks what the repositories make of a game's SQLite files when tables, columns or values are
 * missing, mistyped or damaged. The tests write the files with the helpers of GameRun, load them
 * and look at the rows and the logged warnings. Bad single values are replaced by defaults,
 * whereas an unreadable file or table makes LoadAll return nothing.
 */
#include "seekstory/data/repositories.h"

#include <gmock/gmock.h>

#include "tests/seekstory/game_run.h"

namespace {

using namespace Pirou::SeekStory;
using testing::ElementsAre;

class GameRepositoriesTest : public GameRun {};

TEST_F(GameRepositoriesTest, ReadTablesWithMissingOrMistypedValues) {
    Write(".evidence", Evidence(0));
    // Table declares these columns without a type, so SQLite keeps each value as it is written:
    // 123 stays a number and '0' stays text.
    Write(".sns",
          Table("m_story_sns_timeline", "m_story_sns_timeline_id, name, base_timeline_flag",
                {"1, 'A', '0'", "2, 123, 'yes'", "3, NULL, 1"}) +
              "UPDATE m_story_sns_timeline SET del_flag = 1 WHERE m_story_sns_timeline_id = 1;" +
              Table("m_story_sns_post", "m_story_sns_post_id, trigger_type, sort_number",
                    {"10, 'ShowImage', 0", "11, 1, NULL", "12, 'Other', 5", "13, NULL, 2"}) +
              Table("r_story_sns_post", "r_story_sns_post_id, m_story_sns_timeline_id, m_story_sns_post_id",
                    {"1, 2, 10", "2, 2, 11", "3, 2, 99", "4, 2, 12", "5, 2, 13", "6, 3, 13"}));
    const auto all = FindFriendRepository::LoadAll(File(".sns"), File(".evidence"));
    EXPECT_EQ(TakeWarnings().size(), 7U) << "each missing table is logged once";
    ASSERT_TRUE(all);
    ASSERT_EQ(all->storySNSTimelineMaster.size(), 2U);
    EXPECT_EQ(all->storySNSTimelineMaster[0].name, "") << "a number isn't accepted as a name";
    EXPECT_EQ(all->BaseTimeline().m_story_sns_timeline_id, 2);

    // Post 13 has sort number 2 and post 12 has 5. Post 10 with 0 counts as unsorted, just like
    // post 11 with NULL. The link to post 99 is dropped, because there is no such post.
    std::vector<int> posts;
    for (const MStorySNSPost& post : all->GetStorySNSPostsByTimelineId(2))
        posts.push_back(post.m_story_sns_post_id);
    EXPECT_THAT(posts, ElementsAre(13, 12, 10, 11))
        << "posts without a sort number are last, in the table's order";
    using enum MStorySNSPost::EffectTriggerType;
    // A trigger can be given by name or by number, so 'ShowImage' and 1 mean the same. An unknown
    // name and NULL become Default.
    std::vector<MStorySNSPost::EffectTriggerType> triggers;
    for (const MStorySNSPost& post : all->storySNSPostMaster) triggers.push_back(post.trigger_type);
    EXPECT_THAT(triggers, ElementsAre(ShowImage, ShowImage, Default, Default));
}

TEST_F(GameRepositoriesTest, RejectAFileThatIsNoDatabase) {
    Files::Write(File(".sns"), "no database, but long enough for a header of one");
    Write(".evidence", Evidence(1));
    EXPECT_FALSE(FindFriendRepository::LoadAll(File(".sns"), File(".evidence")));
    EXPECT_FALSE(EvidenceRepository::LoadAll(File(".sns")));
    EXPECT_TRUE(EvidenceRepository::LoadAll(File(".evidence")));
    EXPECT_FALSE(TakeWarnings().empty());
}

TEST_F(GameRepositoriesTest, RejectADamagedTable) {
    Write(".evidence", Evidence(1));
    // The posts must be the last table, because the test later overwrites the end of the file.
    Write(".sns", Table("m_story_sns_timeline", "m_story_sns_timeline_id", {"1"}) +
                      Table("m_story_sns_post", "m_story_sns_post_id", {"1"}));
    // The intact file has to load first, so that the later failure can only come from the
    // overwritten page.
    ASSERT_TRUE(FindFriendRepository::LoadAll(File(".sns"), File(".evidence")));
    std::string bytes = *Files::Read(File(".sns"));
    std::fill(bytes.end() - 4096, bytes.end(), '\0');  // the database page that contains the posts
    Files::Write(File(".sns"), bytes);
    EXPECT_FALSE(FindFriendRepository::LoadAll(File(".sns"), File(".evidence")));
    EXPECT_FALSE(TakeWarnings().empty());
}

}  // namespace
