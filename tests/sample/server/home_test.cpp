// Which stories the home screen offers.
#include <gmock/gmock.h>

#include "tests/sample/server/reader_life.h"

namespace {

using namespace CairnConfig;
using testing::ElementsAre, testing::IsEmpty;

// Values of a block's "type" in the reply: kRows for a list of rows, kStrip for a horizontal one.
constexpr int kRows = 15, kStrip = 31;

// What Find saw of one block. If no block has the label, the type stays 0 and the list empty.
struct Block {
    int type = 0;
    std::vector<int> stories;
};

class ServerHomeTest : public ReaderLife {
protected:
    ServerHomeTest() { Sleep(); }
    // Starts the story's first chapter. Story 401 gives 200,000 + 4,010 + 1 = 204011. The script
    // is requested first because the server refuses to start a chapter whose script wasn't
    // requested.
    void Begin(int story) {
        const int scenario = 200'000 + story * 10 + 1;
        EXPECT_FALSE(Get(API_GET_SCRIPT, {{"scenario_id", scenario}}).empty());
        Get(API_STORY_START, {{"scenario_id", scenario}});
    }
    // Asks for the home screen anew on each call, so the result reflects what the reader has just
    // done. The reply keeps blocks and their stories in two separate lists, joined by "hlid". The
    // stories keep the order of the reply, which lets the tests check the order too.
    Block Find(std::string_view label, const char* home = API_GET_HOME_RENWEAL) {
        const Json::Object reply = Get(home, {{"user_install_type", 1}, {"player_type", 1}});
        const Json::Object& feature = reply.at("feature").as_object();
        Block block;
        for (const Json::Value& layout : feature.at("m_home_layout_list").as_array()) {
            if (Json::TextOf(layout.at("label")) != label) continue;
            block.type = Json::To<int>(layout.at("type"));
            for (const Json::Value& entry : feature.at("m_home_layout_banner").as_array())
                if (entry.at("hlid") == layout.at("hlid"))
                    block.stories.push_back(Json::To<int>(entry.at("gsid")));
        }
        return block;
    }
    Block StartedStories(const char* home = API_GET_HOME_RENWEAL) { return Find("つづきから", home); }
};

// The home screen's rows send only the story's id, without a chapter.
TEST_F(ServerHomeTest, ANovelOpenedFromTheHomeScreenIsShownInPortrait) {
    constexpr int kUpright = 2;
    const Json::Object fields{{"scenario_id", 0}, {"gstory_id", kNovel}, {"title_id", 0}, {"chapter_id", 0}};
    EXPECT_EQ(Number(Get(API_GET_SCRIPT, fields), "play_mode"), kUpright);
}

TEST_F(ServerHomeTest, ThreeStartedStoriesAreShownInAHorizontalList) {
    EXPECT_THAT(StartedStories().stories, IsEmpty());
    Begin(401);
    EXPECT_EQ(StartedStories().type, kRows);
    Begin(501);
    EXPECT_EQ(StartedStories().type, kRows);
    EXPECT_THAT(StartedStories().stories, ElementsAre(501, 401)) << "the story started last is listed first";
    Begin(601);
    EXPECT_EQ(StartedStories().type, kStrip) << "three started stories are shown as a strip";
    // Nothing happens between this request and the one above, so the different type is due to the
    // call alone.
    EXPECT_EQ(StartedStories(API_GET_HOME).type, kRows) << "the older home screen shows rows";
    EXPECT_THAT(StartedStories().stories, ElementsAre(601, 501, 401));
}

// The story stays in the list: the reader can read its first chapter again, and the story's page has a button
// to buy the next one.
TEST_F(ServerHomeTest, ListsAStartedStoryWhoseNextChapterIsForSale) {
    ASSERT_TRUE(Read(401, 204011));
    // The first round checks the state after reading; the Begin at its end sets up the second
    // round. The text only names the round in a failure message.
    for (const char* time : {"read", "begun once more, and left"}) {
        EXPECT_THAT(StartedStories().stories, ElementsAre(401)) << time;
        EXPECT_THAT(Find("無料で読みはじめる").stories, ElementsAre(501, 601)) << time;
        // StartedStories and Find have just called the server, so userData_ is up to date here.
        // The id 0 means that there is no story to continue, while the story's own page, asked
        // next, still leads to the first chapter, 204011.
        EXPECT_EQ(Number(In(userData_, "continue_story_data"), "m_gstory_id"), 0)
            << "a story whose next chapter is locked can't be continued";
        const Json::Object page =
            Get(API_STORY_DETAIL, {{"gstory_id", 401}, {"reward_chapter_appli_flag", 0}});
        EXPECT_EQ(Number(In(page, "continue_info"), "continue_scenario_id"), 204011) << time;
        Begin(401);
    }
}

TEST_F(ServerHomeTest, TheOlderHomeScreenHasNoTileForPromotions) {
    // Also expects a tile that both screens share, so that an empty or broken reply can't pass for
    // one without promotions.
    const auto has = [&](const char* home) {
        const Json::Object reply = Get(home, {{"user_install_type", 1}, {"player_type", 1}});
        // Searching the serialized text finds a title at any depth. It works for Japanese because
        // serialize writes such characters as they are, without escapes.
        const std::string tiles = serialize(reply.at("feature").at("m_feature_group"));
        EXPECT_NE(tiles.find("雨の音を聞きながら"), tiles.npos) << home;
        return tiles.find("いま開催中") != tiles.npos;
    };
    EXPECT_TRUE(has(API_GET_HOME_RENWEAL));
    EXPECT_FALSE(has(API_GET_HOME));
}

TEST_F(ServerHomeTest, TheHomeScreenShowsEventsOnlyWhileTheyRun) {
    // Looks for the name of the scene that shows the events anywhere in the reply, so a link left
    // behind in any block would be found.
    const auto leads = [&] {
        const Json::Object reply = Get(API_GET_HOME_RENWEAL, {{"user_install_type", 1}, {"player_type", 1}});
        return serialize(reply.at("feature")).find("GachaEventListScene") != std::string::npos;
    };
    EXPECT_TRUE(leads());
    // Moves the clock past the end of the events; the same reader then asks again.
    Sleep(30);
    EXPECT_FALSE(leads());
}

TEST_F(ServerHomeTest, ASaleOfOneStoryIsNotShownInAHorizontalList) {
    // A single story must get the type for rows, 15, and not the strip, 31, that three started
    // stories get.
    EXPECT_EQ(Find("期間限定セール").type, kRows);
    EXPECT_THAT(Find("期間限定セール").stories, ElementsAre(201));
}

}  // namespace
