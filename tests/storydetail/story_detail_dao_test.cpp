/*
 * Checks how the server's reply about a story becomes a StoryDetailDao: which values are
 * converted, which are replaced by defaults and which make the whole reply invalid. A test changes
 * the inherited reply_ first and then calls Load, which hands the reply to the test server and
 * requests story 101. Changes made after that take effect only with the next Load. TakeWarnings
 * shows what the reading complained about.
 */
#include "storydetail/story_detail_dao.h"

#include <gmock/gmock.h>

#include "tests/storydetail/story_detail_run.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class StoryDetailDaoTest : public StoryDetailRun {
protected:
    // The reply must be one that can be read, as the result is dereferenced at once. The reference
    // belongs to detail_, which the next Load replaces, so fetch it again after each call.
    const StoryDetailDao& Load() {
        Answer();
        detail_ = Result(StoryDetailDao::Using(101));
        return *detail_;
    }

    StoryDetailRef detail_;
};

TEST_F(StoryDetailDaoTest, ChaptersKeepTheOrderOfTheReply) {
    Json::Object& chapters = reply_.at("chapter_info").as_object();
    // The object keeps the order of insertion, so the chapters arrive as 10, 2, 1, which is sorted
    // neither by number nor by text.
    Json::Object turned;
    for (const char* number : {"10", "2", "1"}) turned[number] = chapters[number];
    // Gives chapter 2 the id 1020, which chapter 10 has too. The lookup below must then return the
    // one that comes first in the reply.
    turned["2"].at("chapter_id") = 1010 + 10;
    chapters = turned;
    const StoryDetailDao& detail = Load();
    std::vector<std::string> numbers;
    for (const ChapterInfoDto& chapter : detail.chapterInfoList) numbers.push_back(chapter.sortNo);
    EXPECT_THAT(numbers, ElementsAre("10", "2", "1"));
    EXPECT_EQ(detail.GetChapterInfoDto(1020)->sortNo, "10") << "the first chapter with this id";
    EXPECT_EQ(detail.GetChapterInfoDto(5), nullptr);
}

// Relies on the catalogue that the base class fetches in its constructor.
TEST_F(StoryDetailDaoTest, TheCatalogueSuppliesAMissingStoryName) {
    Info()["gstory_name"] = nullptr;
    EXPECT_EQ(Load().gstoryInfo->gstoryName, MasterDao::MGstoryDao()->GetAnyDto(101)->name);
}

TEST_F(StoryDetailDaoTest, RatingsMissingInAReplyAreReset) {
    Set("review_total_number", 24);
    Set("best_story_rank", 2);
    Set("gift_info", {{"display_flag", 1}, {"contains_flag", 0}});
    EXPECT_EQ(Load().reviewTotalNumber, 24);
    // The second reply lacks the three keys, so values kept from the first Load would show up
    // below.
    for (const char* key : {"review_total_number", "best_story_rank", "gift_info"}) Remove(key);
    const StoryDetailDao& detail = Load();
    EXPECT_EQ(detail.reviewTotalNumber, 0);
    EXPECT_EQ(detail.bestStoryRank, 0);
    EXPECT_FALSE(detail.giftInfo);
}

TEST_F(StoryDetailDaoTest, ReadsValidPartsAndSkipsTheRest) {
    Set("album_info", {{"1",
                        {{"release_flag", "1"},
                         {"album_type", 1},
                         {"thumbnail_file_name", nullptr},
                         {"download_file_name", "a.png"}}}});
    Set("story_coupon_list", Json::Array());
    // A number where an object belongs doesn't spoil the reply: the item exists, with its point at
    // 0.
    Set("special_item_info", 3);
    Set("bundle_info", {{"bundle_id", 0}, {"bundle_story_popup_caption", ""}});
    // Mixes forms that a number may take: the text "7" is read as 7, and 1.5 is rounded to 2
    // rather than cut to 1.
    Set("chapter_play_limit_info", {{"first_scenario_id", 1},
                                    {"next_release_time", ""},
                                    {"now_time", ""},
                                    {"next_chapter_id", "7"},
                                    {"chapter_name", nullptr},
                                    {"next_scenario_id", 1.5},
                                    {"now_chapter_no", 0},
                                    {"next_chapter_story_type", 0},
                                    {"limit_type", 2},
                                    {"rereadable_chapter_id_list", nullptr}});
    const StoryDetailDao& detail = Load();
    EXPECT_EQ(detail.albumInfoList.size(), 1);
    EXPECT_THAT(detail.couponInfoList, IsEmpty());
    EXPECT_EQ(detail.specialItemInfo->point, 0);
    EXPECT_FALSE(detail.storyBundleInfo) << "the id 0 means no bundle";
    EXPECT_EQ(detail.chapterPlayLimitInfo->nextChapterId, 7);
    EXPECT_EQ(detail.chapterPlayLimitInfo->nextScenarioId, 2);
    EXPECT_EQ(detail.gstoryInfo->playMode, E_PlayMode::normal);
}

// The same mistake has different effects: in the story's own fields only the number falls back to
// 0, but a chapter with such a number is left out entirely. Each of the three gives one warning.
TEST_F(StoryDetailDaoTest, InvalidNumbersAreSkipped) {
    Set("review_total_number", "many");
    reply_.at("gstory_info").as_object()["point"] = "free";
    reply_.at("chapter_info").as_object().begin()->value().as_object()["point"] = "";
    const std::size_t chapters = reply_.at("chapter_info").as_object().size();
    const StoryDetailDao& detail = Load();
    EXPECT_EQ(detail.gstoryInfo->gstoryId, 101);
    EXPECT_EQ(detail.gstoryInfo->point, 0);
    EXPECT_EQ(detail.chapterInfoList.size(), chapters - 1);
    EXPECT_EQ(detail.reviewTotalNumber, 0);
    EXPECT_EQ(TakeWarnings().size(), 3);
}

TEST_F(StoryDetailDaoTest, RejectsInvalidChapterLists) {
    // The second value tells whether Read accepts the reply. An empty array is refused, while an
    // empty object or null passes.
    const std::pair<Json::Value, bool> cases[] = {{Json::Array(), false},
                                                  {{{"1", {{"chapter_id", 1011}}}}, false},
                                                  {Json::Object(), true},  // chapters may be added later
                                                  {nullptr, true}};
    for (const auto& [chapters, fits] : cases) {
        Set("chapter_info", chapters);
        // Calls Read directly on a new object, so no popup about an invalid reply gets in the way.
        EXPECT_EQ(StoryDetailDao().Read(reply_), fits) << Json::TextOf(chapters);
    }
    EXPECT_EQ(TakeWarnings().size(), 2) << "warnings about the chapter without a number";
}

TEST_F(StoryDetailDaoTest, AnInvalidReplyLeadsBackToTheTitleScreen) {
    Set("chapter_info", "chapters");
    Answer();
    // Begin takes the place of Load here, as this reply leads to a popup and not to details that
    // could be dereferenced.
    const auto loading = Begin(StoryDetailDao::Using(101));
    ASSERT_TRUE(WaitUntil([] { return Popup("MessageSmallPopup") != nullptr; }));
    EXPECT_THAT(Popup("MessageSmallPopup")->Child("Label")->Get<Label>()->Text(), HasSubstr("TOPに戻ります"));
    EXPECT_THAT(TakeWarnings(), ElementsAre(HasSubstr("\"chapter_info\"")));
}

}  // namespace
