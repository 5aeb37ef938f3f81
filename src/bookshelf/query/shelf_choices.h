// What the reader has chosen for a list of the bookshelf. It is kept from start to start.
#pragma once

#include "interfaces/bookshelf.h"

namespace Bookshelf {

// Stored by their names; those in Japanese are shown, too.
enum class LAYOUT_TYPE { Band = 1, Tile };
BOOST_DESCRIBE_ENUM(LAYOUT_TYPE, Band, Tile)

enum class READ_TYPE { None, 未読, 読みかけ, 既読 };  // as the server numbers them
BOOST_DESCRIBE_ENUM(READ_TYPE, None, 未読, 読みかけ, 既読)

enum class DISCOUNT_TYPE { None, クーポン対象, セール対象 };
BOOST_DESCRIBE_ENUM(DISCOUNT_TYPE, None, クーポン対象, セール対象)

// The last one that the reader has read, bought, played or marked comes first; so do the best liked and the
// newest one, and with Old the one that came out first.
enum class SORT { Reading, Get, Play, Bookmark, Ranking, Release, Old, New };
BOOST_DESCRIBE_ENUM(SORT, Reading, Get, Play, Bookmark, Ranking, Release, Old, New)

struct SortItem {
    SORT sort;
    const char* label;
};
std::span<const SortItem> SortsOf(TAB tab);  // as they are offered; none for the favourites

struct Choices {
    SORT sort{};
    LAYOUT_TYPE layout = LAYOUT_TYPE::Band;
    // Empty, or None: any.
    std::vector<int> titles;
    std::vector<DISCOUNT_TYPE> discounts;
    READ_TYPE readType = READ_TYPE::None;  // of what was bought

    static Choices Load(TAB tab);  // what can't be read is as at first
    static void Forget();          // of all lists
    void Save(TAB tab) const;
    bool HasFilter() const { return !titles.empty() || !discounts.empty() || readType != READ_TYPE::None; }
};

}  // namespace Bookshelf
