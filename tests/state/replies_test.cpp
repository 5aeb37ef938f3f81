/*
 * Checks how ReadReply passes the sections of one reply to the catalogue, the configuration and
 * the user data. Which sections are read depends on the path of the call, and a failure in one
 * section doesn't keep the others from being read.
 */
#include "state/replies.h"

#include <gmock/gmock.h>

#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "tests/support/run.h"

class Replies : public Run {};

// Both calls carry the same data, so only the path can make the difference. The catalogue call
// also sets tibiIconNum to 0, though the reply doesn't mention it, and doesn't count as having
// received the server's state.
TEST_F(Replies, TheCatalogueCallUpdatesOnlyTheCatalogue) {
    const Json::Value data{{"common_master_data", {{"item_id_custom_low", 7}}},
                           {"config_data", {{"other", {{"src_domain", "https://cdn.example/"}}}}},
                           {"common_user_data", {{"free_point", 5}}}};
    MasterDao::tibiIconNum = 4;
    EXPECT_TRUE(ReadReply({.path = "/api/top_api.php", .data = data}));
    EXPECT_EQ(MasterDao::getCustomLowPlanItemId(), 7);
    EXPECT_EQ(MasterDao::SRC_DOMAIN(), "");
    EXPECT_EQ(User().freePoint, 0);
    EXPECT_EQ(*MasterDao::tibiIconNum, 0);
    EXPECT_FALSE(HasServerState());

    EXPECT_TRUE(ReadReply({.path = "/api/user_api.php", .data = data}));
    EXPECT_EQ(MasterDao::SRC_DOMAIN(), "https://cdn.example/");
    EXPECT_EQ(User().freePoint, 5);
    EXPECT_TRUE(HasServerState());
}

// The result reports the failure, but the user data that comes with the broken table is stored all
// the same.
TEST_F(Replies, AnInvalidCatalogueDoesNotPreventReadingOtherData) {
    const Json::Value data{{"common_master_data", {{"m_title", 5}}},
                           {"common_user_data", {{"free_point", 5}}}};
    EXPECT_FALSE(ReadReply({.path = "/api/home_api.php", .data = data}));
    EXPECT_THAT(TakeWarnings(), testing::ElementsAre(testing::HasSubstr("\"m_title\" isn't a list")));
    EXPECT_EQ(User().freePoint, 5);
}
