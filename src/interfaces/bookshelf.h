// Opens the bookshelf, and the popup with new stories.
#pragma once

#include <boost/describe/enum.hpp>

namespace Bookshelf {

// The bookshelf's tabs. Reading: begun stories. Purchased: bought stories. Bookmark: stories to read later.
// New: new stories. Favorite: favourite titles. The names are stored, and the server's web pages use them.
enum class TAB { Reading, Purchased, Bookmark, New, Favorite };
BOOST_DESCRIBE_ENUM(TAB, Reading, Purchased, Bookmark, New, Favorite)

// Opens the given tab, or by default the bookshelf as the reader left it. `Favorite` opens with the favourite
// titles.
void Open(std::optional<TAB> tab = {});

// Shows a popup with the stories in HomeData().newStoryNoticeInfoList, if there are any.
void ShowNewStories();

}  // namespace Bookshelf
