/*
 * Checks the conditions under which stories and their endings are sold. The first test needs no
 * server and compares the prices in the content file. The others add one offer to a small
 * catalogue, start the server again with it and read as a new reader. Sell must come before Earn,
 * because it creates the reader whose love score Earn changes.
 */
#include <gtest/gtest.h>

#include "platform/files/files.h"
#include "sample/server/stories/offers.h"
#include "tests/sample/server/reader_life.h"

namespace {

using namespace CairnConfig;

TEST(Offers, NoChapterCostsMoreThanItsWholeStory) {
    const Json::Tree all =
        Json::Parse(Files::Read(SourceFolder() / "sample/content/storydetail/offers.json").value_or(""));
    // Without this check, a file that can't be read would leave nothing to compare.
    ASSERT_TRUE(all);
    for (const Sample::Offer& offer : Json::To<std::vector<Sample::Offer>>(all->at("offers")))
        if (offer.IsSoldWhole()) EXPECT_LE(offer.chapterPrice, offer.price) << offer.storyId;
}

// A story with one chapter and a special ending. Readers who have earned the ending must still buy it, or
// wait for it.
class SoldEndingTest : public ReaderLife {
protected:
    static constexpr int kStory = 101, kFirst = 201011, kEnding = 201012, kEndingsChapter = 1012, kLove = 3;

    SoldEndingTest() : ReaderLife(Stories::Small) {}

    // Sells the story under these conditions, and starts with a new reader.
    void Sell(std::string_view offer) {
        std::string content =
            Files::Read(SourceFolder() / "tests/support/stories/catalogue.json").value_or("");
        // The catalogue must contain this chapter title. The required score is inserted right
        // behind it, as a further field of the second chapter.
        const std::string_view second = "\"第2話\"";
        content.insert(content.find(second) + second.size(), fmt::format(", \"love\": {}", kLove));
        // The offer goes behind the first brace and ends with a comma, so another field must
        // follow it.
        content.insert(content.find('{') + 1,
                       fmt::format(R"("offers": [{{"story": {}, {}}}],)", kStory, offer));
        PackCatalogue(content);
        StartServerAgain();
        BeginNewRun();
        id_ = BecomeUser().id;
        Sleep(0);
    }
    void Earn() {
        // The score is exactly the required one, which must be enough.
        Change([](Sample::User& user) { Sample::StatePart(user, "love")[std::to_string(kStory)] = kLove; });
    }
    int WayOnPage() {
        const Json::Object page =
            Get(API_STORY_DETAIL, {{"gstory_id", kStory}, {"reward_chapter_appli_flag", 0}});
        return Number(Records(page, "chapter_info").at(1), "release_type");
    }
};

TEST_F(SoldEndingTest, IsOfferedOnlyToReadersWithAHighEnoughLoveScore) {
    constexpr int kNoWay = 0;
    for (const auto& [offer, popup] :
         {std::pair(R"("point": 120, "trial": 1)", "gstory_popup_flag"),
          std::pair(R"("chapter_point": 20, "free": 1)", "gstory_popup_flag"),
          std::pair(R"("chapter_point": 20, "wait_minutes": 2)", "play_limit_popup_flag")}) {
        SCOPED_TRACE(offer);
        Sell(offer);
        // With too low a score, the story is complete after its first chapter, and the ending
        // isn't mentioned.
        const Json::Object unearned = EndOf(kStory, kFirst);
        EXPECT_EQ(Number(unearned, "clear_flag"), 1);
        EXPECT_EQ(Number(unearned, popup), 0);
        EXPECT_EQ(WayOnPage(), kNoWay);
        Earn();
        // The same chapter is read again, now with the score. The ending is announced but stays
        // locked.
        const Json::Object earned = EndOf(kStory, kFirst);
        EXPECT_EQ(Number(earned, "clear_flag"), 0);
        EXPECT_EQ(Number(earned, popup), 1);
        EXPECT_EQ(Number(earned, "next_chapter_id"), kEndingsChapter);
        EXPECT_FALSE(Begins(kEnding));
    }
}

TEST_F(SoldEndingTest, StaysUnlockedWhenTheChapterBeforeItIsReadAgain) {
    Sell(R"("chapter_point": 20, "wait_minutes": 2)");
    Earn();
    EndOf(kStory, kFirst);
    // The wait began when the first chapter ended. Exactly two minutes must suffice.
    AdvanceClock(std::chrono::minutes(2));
    EXPECT_EQ(Number(EndOf(kStory, kEnding), "clear_flag"), 1);
    EXPECT_EQ(Number(EndOf(kStory, kFirst), "play_limit_popup_flag"), 0)
        << "reading the chapter again doesn't offer the ending again";
    EXPECT_TRUE(Begins(kEnding));
}

}  // namespace
