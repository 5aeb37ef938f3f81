/*
 * Sends myroom_data sections through ReadReply, the same way a server reply is read, and checks
 * the state that MyRoom() returns. Replies build on each other: a field that isn't sent keeps its
 * value. Comments and the character's break also depend on time, so those tests move the clock,
 * either by setting the time of day or by skipping seconds.
 */
#include "state/user/my_room_dao.h"

#include <gmock/gmock.h>

#include "platform/device/date_time.h"
#include "platform/scene/clock.h"
#include "state/master/config.h"
#include "state/replies.h"
#include "tests/support/run.h"

using namespace std::chrono;
using Json::Array;
using testing::ElementsAre;

class MyRoomState : public Run {
protected:
    // The path matters, since ReadReply treats the catalogue call differently from others. The
    // default is a call whose room data is read.
    static void Take(Json::Object section, const char* path = "/api/home_api.php") {
        const Json::Value data{{"myroom_data", std::move(section)}};
        EXPECT_TRUE(ReadReply({.path = path, .data = data}));
    }
    static void TakeInfo(Json::Object info) { Take({{"chara_info", std::move(info)}}); }

    static Json::Object Comment(const char* text, const char* start, const char* end) {
        return {{"comment_id", 1},  {"face_type", 2},      {"comment", text},
                {"voice_file", ""}, {"start_time", start}, {"end_time", end}};
    }
    // Sets the clock before asking, as CommentList() selects by the current time. The clock stays
    // there for whatever the test does next.
    static std::vector<std::string> CommentsAt(const char* time) {
        Dates::SetNow(*Dates::Parse(std::string("2024-05-01 ") + time));
        std::vector<std::string> texts;
        for (const CommentListDto& comment : MyRoom().CommentList()) texts.push_back(comment.comment);
        return texts;
    }
};

// Null has two meanings: it leaves a number such as the level unchanged, but it empties the list
// of categories. Numbers may arrive as text, and flags as 1 or as false.
TEST_F(MyRoomState, FieldsMissingFromAReplyKeepTheirValue) {
    TakeInfo({{"level", "3"}, {"bgm", "evening.ogg"}, {"release_category_list", Array{"衣装"}}});
    TakeInfo({{"level", nullptr}, {"score_now", 20}, {"compel_message_flag", 1}});
    EXPECT_EQ(MyRoom().level, 3);
    EXPECT_EQ(MyRoom().scoreNow, 20);
    EXPECT_EQ(MyRoom().bgm, "evening.ogg");
    EXPECT_TRUE(MyRoom().compelMessageFlag);
    EXPECT_THAT(MyRoom().releaseCategoryList, ElementsAre("衣装"));
    TakeInfo({{"release_category_list", nullptr}, {"compel_message_flag", false}});
    EXPECT_TRUE(MyRoom().releaseCategoryList.empty());
    EXPECT_FALSE(MyRoom().compelMessageFlag);
}

// The reply counts as read, but its room data is ignored because of the path.
TEST_F(MyRoomState, LoadingTheCatalogueDoesNotChangeTheRoom) {
    Take({{"myroom_status", 2}}, "/api/top_api.php");
    EXPECT_EQ(MyRoom().myRoomStatus, 0);
}

// Only hours and minutes are compared, so a comment that ends at 12:00 is still shown at 12:00:59
// and disappears at 12:01. If the end is earlier than the start, the period runs past midnight,
// and both of its limits are excluded: 22:01 to 04:59. Equal start and end times mean the whole
// day.
TEST_F(MyRoomState, SelectsCommentsByTheTimeOfDay) {
    Take({{"comment_list",
           Array{Comment("morning", "09:00:00", "12:00:00"), Comment("night", "22:00", "05:00"),
                 Comment("always", "00:00:00", "00:00:00")}}});
    EXPECT_THAT(CommentsAt("09:00"), ElementsAre("morning", "always"));
    EXPECT_THAT(CommentsAt("12:00:59"), ElementsAre("morning", "always"));
    EXPECT_THAT(CommentsAt("12:01"), ElementsAre("always"));
    EXPECT_THAT(CommentsAt("22:00"), ElementsAre("always"));  // 22:00 itself isn't included
    EXPECT_THAT(CommentsAt("22:01"), ElementsAre("night", "always"));
    EXPECT_THAT(CommentsAt("04:59"), ElementsAre("night", "always"));
    EXPECT_THAT(CommentsAt("05:00"), ElementsAre("always"));

    // Null keeps the current list.
    Take({{"comment_list", nullptr}});
    EXPECT_THAT(CommentsAt("05:00"), ElementsAre("always"));
    // The clock still shows 05:00, so a selection remembered for this minute would be out of date.
    Take({{"comment_list", Array{Comment("new", "05:00", "05:00")}}});  // the new list is valid at once
    EXPECT_THAT(CommentsAt("05:00"), ElementsAre("new"));
}

// A comment without its face_type is dropped with a warning, and the one after it is still read.
TEST_F(MyRoomState, AnInvalidCommentOfTheCharacterIsSkipped) {
    Json::Object broken = Comment("broken", "00:00", "00:00");
    broken.erase("face_type");
    Take({{"comment_list", Array{broken, Comment("whole", "00:00", "00:00")}}});
    EXPECT_THAT(TakeWarnings(), ElementsAre(testing::HasSubstr("\"face_type\" is missing")));
    EXPECT_THAT(CommentsAt("05:00"), ElementsAre("whole"));
}

// limit_time is a duration and not a time of day, so its hours may exceed 23. Of 25:30:00, 30
// minutes are left after 25 hours, and another hour ends the break. A new duration replaces the
// old one, so zero ends a running break at once.
TEST_F(MyRoomState, TheCharactersBreakContinuesWhileTheAppIsInTheBackground) {
    TakeInfo({{"limit_time", "25:30:00"}});
    EXPECT_EQ(MyRoom().BreakLeft(), 25h + 30min);
    Clock::Skip(25 * 3600);  // the app was in the background
    EXPECT_EQ(MyRoom().BreakLeft(), 30min);
    Clock::Skip(3600);
    EXPECT_FALSE(MyRoom().IsOnBreak());
    TakeInfo({{"limit_time", "01:00:00"}});
    TakeInfo({{"limit_time", "00:00:00"}});
    EXPECT_FALSE(MyRoom().IsOnBreak());
}
