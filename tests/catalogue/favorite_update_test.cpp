/*
 * Sends favourite taps to the sample server and compares the returned mark with the one passed in,
 * which is the state before the tap. A successful tap returns the opposite mark, and a failed one
 * returns the same mark. The tests read what the server received, or replace its answer with
 * SetFault before the tap.
 */
#include "shared/story/favorite_update_dao.h"

#include "sample/server/http/wire.h"
#include "shell/calls/common_web_request.h"
#include "shell/header/home_notices.h"
#include "tests/support/server_run.h"

namespace {

class FavoriteUpdateTest : public ServerRun {
protected:
    FavoriteUpdateTest() { BecomeUser(); }

    int Tap(const char* path, int id, int mark) { return Result(FavoriteUpdateDao::Using(path, id, mark)); }
};

TEST_F(FavoriteUpdateTest, TogglesAFavouriteOnTheServer) {
    const std::tuple<const char*, const char*, int> kinds[] = {
        {CairnConfig::API_TITLE_FAVORITE, "title_id", 1},
        {CairnConfig::API_CHARA_FAVORITE, "chara_id", 11},
        {CairnConfig::API_STORY_FAVORITE, "gstory_id", 101}};
    for (const auto& [path, idField, id] : kinds) {
        SCOPED_TRACE(path);
        EXPECT_EQ(Tap(path, id, 0), 1);
        // Of the three kinds, only stories set this flag. They come last in the list, so the flag
        // can't disturb the checks of the other two.
        EXPECT_EQ(homeNotices->BookshelfNewFlag, path == CairnConfig::API_STORY_FAVORITE);
        EXPECT_EQ(Tap(path, id, 1), 0);
        const auto calls = server_->Calls(path);
        ASSERT_EQ(calls.size(), 2u);
        EXPECT_EQ(calls[1].fields.at("favorite_flag"), "1") << "the mark that the reader saw";
        EXPECT_EQ(calls[1].fields.at(idField).as_string(), std::to_string(id));
    }
}

TEST_F(FavoriteUpdateTest, AnInvalidReplyLeavesTheFavouriteUnchanged) {
    const char* path = CairnConfig::API_STORY_FAVORITE;
    const std::string replies[] = {"", Sample::Wire::Success({}),
                                   Sample::Wire::Success({{"favorite_flag", "x"}})};
    // Both marks are tried, since a failure that gave a fixed 0 would pass with mark 0 alone.
    for (const std::string& reply : replies) {
        server_->SetFault(path, 200, reply);
        EXPECT_EQ(Tap(path, 101, 0), 0);
        EXPECT_EQ(Tap(path, 101, 1), 1);
    }
    EXPECT_FALSE(TakeWarnings().empty());
    // Checked before the good reply below, since a successful story tap sets the flag.
    EXPECT_FALSE(homeNotices->BookshelfNewFlag);
    server_->SetFault(path, 200, Sample::Wire::Success({{"favorite_flag", "1"}}));
    EXPECT_EQ(Tap(path, 101, 0), 1) << "the server may send the number as text";
}

TEST_F(FavoriteUpdateTest, SimultaneousRequestsGetTheirOwnResults) {
    server_->SetFault(CairnConfig::API_TITLE_FAVORITE, Sample::Fault::InternalError);
    const auto title = Begin(FavoriteUpdateDao::Using(CairnConfig::API_TITLE_FAVORITE, 1, 0));
    const auto character = Begin(FavoriteUpdateDao::Using(CairnConfig::API_CHARA_FAVORITE, 11, 0));
    // This asks whether both results are there, not what they are: the failed title request ends
    // with 0 and still counts as finished.
    ASSERT_TRUE(WaitUntil([&] { return *title && *character; }));
    EXPECT_EQ(**title, 0);
    EXPECT_EQ(**character, 1);
}

}  // namespace
