/*
 * Checks how a search request splits its words and how the cache stores pages of results, without
 * a server or a screen. Ask builds a request and Results a page of a given size; the cache tests
 * add such pairs and look them up with equal or slightly different requests. A lookup that finds
 * nothing differs from one that finds an empty page.
 */
#include <gmock/gmock.h>

#include "search/data/search_data_stocker.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using enum SearchResultDto::Category;

namespace {

// The limit_max stays 10 for any start, so the starts 0, 10 and 20 ask for successive pages.
SearchResultDto::Send Ask(std::string_view words, int start = 0, SearchResultDto::Category category = title) {
    SearchResultDto::Send page{.category = category, .limit_min = start, .limit_max = 10};
    page.SetWords(words);
    return page;
}

SearchTop::SearchDataStocker::Page Results(std::size_t count) {
    return SearchTop::SearchDataStocker::Page(count);
}

TEST(SearchWords, AreSplitAtSpacesWithoutDuplicates) {
    // In the first case the ideographic space separates words and the full-width ＃ counts as #.
    // Five words shrink to three, with the tag moved to the front. A tab doesn't separate words,
    // and a lone # counts as a tag.
    const struct {
        const char *typed, *words;
        std::size_t tags;
    } cases[] = {
        {"社長\u3000#溺愛 社長 ＃溺愛 x", "#溺愛 社長 x", 1},
        {"a\tb", "a\tb", 0},
        {"# 恋", "# 恋", 1},
        {" \u3000 ", "", 0},
        {"", "", 0},
    };
    for (const auto& each : cases) {
        const auto page = Ask(each.typed);
        EXPECT_EQ(page.org_search_words(), each.words) << each.typed;
        EXPECT_EQ(page.tags.size(), each.tags) << each.typed;
        EXPECT_EQ(page.HasWords(), *each.words != 0) << each.typed;
    }
}

TEST(SearchCache, IsKeyedByWordsCategoryAndOrder) {
    SearchTop::SearchDataStocker cache;
    cache.Add(Ask("ab c"), Results(3));
    EXPECT_THAT(*cache.GetRange(Ask("ab c")), SizeIs(3));
    // The same letters with the space elsewhere are a different search, so the key must keep the
    // spaces.
    EXPECT_FALSE(cache.GetRange(Ask("a bc")));
    EXPECT_FALSE(cache.GetRange(Ask("ab c", 0, gstory)));
    auto newest = Ask("ab c");
    newest.sort_type = SearchResultDto::SortType::release_date;
    EXPECT_FALSE(cache.GetRange(newest));
}

TEST(SearchCache, RemembersIfThereAreNoMoreResults) {
    SearchTop::SearchDataStocker cache;
    cache.Add(Ask("恋"), Results(10));
    cache.Add(Ask("恋", 10), Results(5));
    EXPECT_THAT(*cache.GetRange(Ask("恋", 10)), SizeIs(5));
    EXPECT_FALSE(cache.GetRange(Ask("恋", 20)));
    // The short page of 5 didn't mark the end, but this empty one does: start 30 now gives an
    // empty page too, though none was added for it.
    cache.Add(Ask("恋", 20), Results(0));
    EXPECT_THAT(*cache.GetRange(Ask("恋", 20)), IsEmpty());
    EXPECT_THAT(*cache.GetRange(Ask("恋", 30)), IsEmpty());
}

TEST(SearchCache, ReplacesItsFirstEntryWhenFull) {
    SearchTop::SearchDataStocker cache;
    // Thirty entries fill the cache. "new" takes the place of "0", and "newer" takes that same
    // place again, so the entries 1 to 29 stay.
    for (int i = 0; i < 30; ++i) cache.Add(Ask(std::to_string(i)), Results(1));
    cache.Add(Ask("new"), Results(1));
    EXPECT_FALSE(cache.GetRange(Ask("0")));
    EXPECT_TRUE(cache.GetRange(Ask("new")));
    cache.Add(Ask("newer"), Results(1));
    EXPECT_FALSE(cache.GetRange(Ask("new"))) << "the first entry was replaced";
    for (int i = 1; i < 30; ++i) EXPECT_TRUE(cache.GetRange(Ask(std::to_string(i)))) << i;
}

}  // namespace
