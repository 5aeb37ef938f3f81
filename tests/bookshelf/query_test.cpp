/*
 * Checks how the bookshelf chooses and orders stories, without opening a screen. Entries like
 * those in the server's replies are combined with a small catalogue by ToShelfStories, and
 * FilterAndSort then applies the reader's choices, the search text and the tags. The tests compare
 * just the ids that remain, in their order. The last test covers the choices themselves, which are
 * stored separately for each list and must survive a restart.
 */
#include <gmock/gmock.h>

#include "bookshelf/query/shelf_query.h"
#include "core/storage/tc_permanent_data.h"
#include "tests/support/catalogue.h"
#include "tests/support/data_run.h"

using namespace Bookshelf;
using testing::ElementsAre;

namespace {

class ShelfQueryTest : public DataRun {
protected:
    ShelfQueryTest() {
        Catalogue::Load(
            {{"m_title",
              {Catalogue::Title(1, {{"name", "Night Train"}}), Catalogue::Title(2, {{"name", "ｓｅａ"}})}},
             {"m_gstory",
              {{"11", Catalogue::Story(11, 1, {{"name", "Ren"}})},
               {"12", Catalogue::Story(12, 1, {{"name", "Ｒｅｎ"}})},
               {"21", Catalogue::Story(21, 2, {{"name", "灯り"}})}}}});
        // Story 99 isn't in the catalogue, but has the latest reading date. If it weren't dropped,
        // it would come first and be noticed at once.
        stories_ = ToShelfStories(std::vector{
            Entry(11, {{"reading_date", "2026-02-01 00:00:00"}, {"total_rating_count", 5}, {"sale_flag", 1}}),
            Entry(12,
                  {{"total_rating_count", 9}, {"coupon_flag", 1}, {"sale_flag", 1}, {"chara_name", "Io"}}),
            Entry(99, {{"reading_date", "2027-01-01 00:00:00"}}),
            Entry(21, {{"reading_date", "2026-03-01 00:00:00"}, {"total_rating_count", 5}})});
    }

    static BookshelfStoryDto Entry(int story, Json::Object members) {
        members["m_gstory_id"] = story;
        return Json::To<BookshelfStoryDto>(Json::Value(members));
    }
    static std::vector<int> Ids(const std::vector<ShelfStory>& stories, const Choices& choices,
                                const std::string& search = "", const BookshelfDao::Tags& tags = {}) {
        std::vector<int> ids;
        for (const ShelfStory* story : FilterAndSort(stories, choices, search, tags))
            ids.push_back(story->gstoryId);
        return ids;
    }

    std::vector<ShelfStory> stories_;
};

TEST_F(ShelfQueryTest, SortsByTheChosenOrder) {
    // Story 21 was read in March and story 11 in February; story 12 has no date.
    EXPECT_THAT(Ids(stories_, {.sort = SORT::Reading}), ElementsAre(21, 11, 12))
        << "stories without a date are last, unknown stories are missing";
    // Story 12 has 9 ratings, the others have 5 each, so these two stay in the order in which they
    // were added.
    EXPECT_THAT(Ids(stories_, {.sort = SORT::Ranking}), ElementsAre(12, 11, 21))
        << "equal stories keep their order";
    const std::vector<ShelfStory> news = ToShelfStories(std::vector{
        Entry(11, {{"release_date", "2026-02-01"}}), Entry(12, {{"release_date", "2026-01-01"}})});
    EXPECT_THAT(Ids(news, {.sort = SORT::Old}), ElementsAre(12, 11));
    EXPECT_THAT(Ids(news, {.sort = SORT::New}), ElementsAre(11, 12));
}

TEST_F(ShelfQueryTest, SearchingMatchesPartsOfNamesButOnlyWholeTags) {
    // Case is ignored in names, even for full-width letters, but the width counts: "reN" finds
    // "Ren" and not "Ｒｅｎ". Tags must match exactly: "rain" finds story 21 by its tag and the
    // others by "Night Train", while "Rain" and "rai" find just the title.
    const BookshelfDao::Tags tags{{"rain", {21}}};
    const struct {
        const char* search;
        std::vector<int> found;
    } cases[] = {
        {"", {21, 11, 12}}, {"reN", {11}},   {"ｒＥ", {12}},    {"TRAIN", {11, 12}},
        {"ＳＥＡ", {21}},   {"io", {12}},    {"灯", {21}},      {"rain", {21, 11, 12}},
        {"Rain", {11, 12}}, {" ", {11, 12}}, {"rai", {11, 12}},
    };
    for (const auto& each : cases)
        EXPECT_EQ(Ids(stories_, {.sort = SORT::Reading}, each.search, tags), each.found) << each.search;
}

TEST_F(ShelfQueryTest, AStoryMustMatchEveryFilter) {
    using enum DISCOUNT_TYPE;
    EXPECT_THAT(Ids(stories_, {.titleIds = {1}}), ElementsAre(11, 12));
    EXPECT_THAT(Ids(stories_, {.discounts = {セール対象}}), ElementsAre(11, 12));
    // Several discounts narrow the result: both stories of title 1 are on sale, but only story 12
    // also has a coupon.
    EXPECT_THAT(Ids(stories_, {.discounts = {セール対象, クーポン対象}}), ElementsAre(12));
    EXPECT_THAT(Ids(stories_, {.titleIds = {2}, .discounts = {セール対象}}), ElementsAre());
}

TEST_F(ShelfQueryTest, SortOrderAndFiltersSurviveARestart) {
    Choices choices = Choices::Load(TAB::Bookmark);
    EXPECT_EQ(choices.sort, SORT::Bookmark);
    choices.sort = SORT::Ranking;
    // The ids are deliberately not in ascending order, to show that storing them keeps their
    // order.
    choices.titleIds = {12, 5};
    choices.discounts = {DISCOUNT_TYPE::クーポン対象};
    choices.layout = LAYOUT_TYPE::Tile;
    choices.Save(TAB::Bookmark);
    using Tacet::TcPermanentData::GetData;
    // Values are stored by name, under keys that end with the name of the list. Renaming one of
    // these enumerators would therefore lose the choices that readers have stored.
    EXPECT_EQ(GetData("BOOKSHELF_SORT_Bookmark"), "Ranking");
    EXPECT_EQ(GetData("BOOKSHELF_SELECT_DISCOUNT_TYPE_Bookmark"), "クーポン対象");
    BeginNewRun();
    const Choices kept = Choices::Load(TAB::Bookmark);
    EXPECT_EQ(kept.sort, SORT::Ranking);
    EXPECT_EQ(kept.layout, LAYOUT_TYPE::Tile);
    EXPECT_THAT(kept.titleIds, ElementsAre(12, 5));
    EXPECT_THAT(kept.discounts, ElementsAre(DISCOUNT_TYPE::クーポン対象));
    Tacet::TcPermanentData::SetData("BOOKSHELF_SORT_New", "Get");
    EXPECT_EQ(Choices::Load(TAB::New).sort, SORT::New) << "a sort order of another list is ignored";
}

}  // namespace
