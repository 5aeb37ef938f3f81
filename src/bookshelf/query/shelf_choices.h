// The reader's choices for a list of the bookshelf: sort order, rows or tiles, and filters. They are stored
// on the device.
#pragma once

#include "interfaces/bookshelf.h"

namespace Bookshelf {

// Whether a list shows its stories as rows (Band) or as tiles. The names of this and the next enums' values
// are stored on the device, and the Japanese ones are also shown.
enum class LAYOUT_TYPE { Band = 1, Tile };
BOOST_DESCRIBE_ENUM(LAYOUT_TYPE, Band, Tile)

enum class READ_TYPE { None, 未読, 読みかけ, 既読 };  // unread, begun, finished; the server's numbers
BOOST_DESCRIBE_ENUM(READ_TYPE, None, 未読, 読みかけ, 既読)

enum class DISCOUNT_TYPE { None, クーポン対象, セール対象 };  // a coupon can be used; on sale
BOOST_DESCRIBE_ENUM(DISCOUNT_TYPE, None, クーポン対象, セール対象)

// Most orders begin with the latest date: when the story was read, bought, played, marked or released
// (Release and New). Ranking begins with the most popular story, Old with the oldest one.
enum class SORT { Reading, Get, Play, Bookmark, Ranking, Release, Old, New };
BOOST_DESCRIBE_ENUM(SORT, Reading, Get, Play, Bookmark, Ranking, Release, Old, New)

struct SortItem {
    SORT sort;
    const char* label;
};
std::span<const SortItem> SortOrdersOf(TAB tab);  // in the order of the menu; empty for the favourites

struct Choices {
    SORT sort{};
    LAYOUT_TYPE layout = LAYOUT_TYPE::Band;
    // Filters. Each is inactive if it is empty or None.
    std::vector<int> titleIds;
    std::vector<DISCOUNT_TYPE> discounts;  // only stories to which all of these apply
    READ_TYPE readType = READ_TYPE::None;  // for bought stories: only unread, begun or finished ones

    static Choices Load(TAB tab);  // reads the stored choices; uses defaults for missing and invalid ones
    static void ResetAll();
    void Save(TAB tab) const;
    bool HasFilter() const { return !titleIds.empty() || !discounts.empty() || readType != READ_TYPE::None; }
};

}  // namespace Bookshelf
