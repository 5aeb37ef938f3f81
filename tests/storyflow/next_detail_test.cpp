// Tests which chapter or story is offered after a chapter, and at which price.
#include "storyflow/data/next_detail.h"

#include "tests/support/story_run.h"

namespace {

using CairnConfig::API_STORY_END_NEXT_DETAIL;

class NextStoryTest : public StoryRun {
protected:
    // Sends the finished chapter and the one expected next. The result is empty if there is no
    // usable reply, so tests check it before reading fields.
    std::optional<StoryEndNextDetailDto> Ask(int story, int chapter, int next) {
        return Result(StoryEndNextDetailDao::Using(
            {{"gstory_id", story}, {"chapter_id", chapter}, {"next_chapter_id", next}}));
    }
};

TEST_F(NextStoryTest, TheReplyContainsTheNextChapterAndItsPrice) {
    const auto next = Ask(kByChapter, 4011, 4012);
    ASSERT_TRUE(next);
    EXPECT_EQ(next->gstoryId, kByChapter);
    EXPECT_EQ(next->caption, "第1話");
    EXPECT_EQ(next->chapterNo, "第2話");
    EXPECT_EQ(next->scenarioId, 204012);
    EXPECT_EQ(next->chapterExchangeFlag, 1);
    EXPECT_EQ(next->chapterPoint, 30);
}

TEST_F(NextStoryTest, TheNextStoryBeginsAtItsFirstChapter) {
    // 4012 belongs to another story. The reply must ignore it and name the first chapter of the
    // story that follows.
    const auto next = Ask(kLetters, 1013, 4012);
    ASSERT_TRUE(next);
    EXPECT_EQ(next->scenarioId, 201021);
    EXPECT_FALSE(next->charaFavoriteFlag);
}

TEST_F(NextStoryTest, OffersOnlyUnreadStoriesWithinTheTitle) {
    // Reads a chapter on the server and returns the id of the story offered next, or empty text if
    // the reply has no such field.
    const auto read = [](int scenario) {
        const Json::Tree reply = ReadChapter(scenario);
        const Json::Value* next = reply->as_object().if_contains("next_gstory_type_id");
        return next ? Json::TextOf(*next) : "";
    };
    constexpr int kPrologue = 201051, kUmbrella = 205011;
    EXPECT_EQ(read(kPrologue), "101");
    EXPECT_EQ(read(kUmbrella), "") << "a story of another title isn't offered";
    // Reads all chapters of story 101, so it is no longer unread and the prologue has nothing left
    // to offer.
    for (const int chapter : {201011, 201012, 201013}) read(chapter);
    EXPECT_EQ(read(kPrologue), "");
}

TEST_F(NextStoryTest, IfAReplyContainsAFieldTwiceTheLastValueIsUsed) {
    const auto answer = [&](const char* data) {
        // Doubled braces become single ones in the formatted text. Braces inside data are
        // untouched, since it is an argument.
        server_->SetFault(API_STORY_END_NEXT_DETAIL, 200,
                          fmt::format(R"({{"result": true, "data": {}}})", data));
        return Ask(kStory, kChapter, 0);
    };
    // The fields of nested objects are merged in order and null is skipped. The point from "c"
    // replaces 100 with 80, while chapter_no occurs just in "a" and stays.
    const auto next = answer(R"({"a": {"point": 100, "chapter_no": "3"}, "b": null,
                                 "c": {"point": 80, "script_id": 3000000000}})");
    ASSERT_TRUE(next);
    EXPECT_EQ(next->point, 80);
    EXPECT_EQ(next->chapterNo, "3");
    EXPECT_EQ(next->scriptId, 3'000'000'000);
    // A list without fields still gives a result, but one whose scenario id is unset.
    EXPECT_FALSE(answer("[]")->scenarioId);
}

}  // namespace
