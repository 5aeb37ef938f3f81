/*
 * Checks that bonus days keep the order of the JSON text and that beginner pages come up one per
 * call, each once. Every call gets a newly built set, so what was shown must be remembered outside
 * it, and that memory has to outlast BeginNewRun.
 */
#include "shared/rewards/login_bonus_records.h"

#include "tests/support/data_run.h"

namespace {

class LoginBonusRecordsTest : public DataRun {
protected:
    // An id of 0 leaves that page at its defaults, so Pages(0, 15) offers the first page and the
    // "seven" page but no "two" page.
    static BeginnerSetDto Pages(int twoDaysItem, int sevenDaysItem) {
        BeginnerSetDto pages;
        pages.firstUrl = "first";
        if (twoDaysItem != 0) pages.beforeTwoDays = Page("two", twoDaysItem);
        if (sevenDaysItem != 0) pages.beforeSevenToFiveDays = Page("seven", sevenDaysItem);
        return pages;
    }

private:
    static BeginnerSetDto::Page Page(const char* url, int item) {
        BeginnerSetDto::Page page;
        page.url = url;
        page.limitedItemId = item;
        return page;
    }
};

TEST_F(LoginBonusRecordsTest, DaysAreListedInTheOrderTheServerSends) {
    const auto bonus = Json::To<std::optional<LoginBonusDto>>(*Json::Parse(
        R"({"login_bonus_list":{"3":2,"1":0,"2":1},"get_login_bonus_info":{"get_login_count":2,
            "bonus_type":1,"display_type":0,"add_point":5,"add_heart":0,"item_name":null,
            "image_file_name":""}})"));
    ASSERT_TRUE(bonus);
    std::string days;
    for (const auto& [day, type] : bonus->Days()) days += fmt::format("{}:{} ", day, type);
    EXPECT_EQ(days, "3:2 1:0 2:1 ");
}

TEST_F(LoginBonusRecordsTest, EachWebPageForBeginnersIsShownOnce) {
    EXPECT_EQ(Pages(12, 15).GetBeginnerSetPopupUrl(), "first");
    EXPECT_EQ(Pages(0, 15).GetBeginnerSetPopupUrl(), "seven") << "the pages must not depend on each other";
    EXPECT_EQ(Pages(12, 15).GetBeginnerSetPopupUrl(), "two");
    EXPECT_EQ(Pages(12, 15).GetBeginnerSetPopupUrl(), "");
    BeginNewRun();
    // "first" stays used up after the new run, while 2 and 5 are new ids, so both limited pages
    // appear again. A plain text search for 2 among the stored ids would already find it in 12.
    EXPECT_EQ(Pages(2, 5).GetBeginnerSetPopupUrl(), "two") << "the ids 12 and 2 must not be mixed up";
    EXPECT_EQ(Pages(2, 5).GetBeginnerSetPopupUrl(), "seven");
    EXPECT_EQ(Pages(2, 5).GetBeginnerSetPopupUrl(), "");
}

}  // namespace
