// Opens the bookshelf, and the popup with new stories.
#pragma once

#include <boost/describe/enum.hpp>

namespace Bookshelf {

// The bookshelf's tabs. Bookmark: stories to read later. Favorite: favourite titles and characters. The names
// are stored, and the server's web pages use them.
enum class TAB { Reading, Purchased, Bookmark, New, Favorite };
BOOST_DESCRIBE_ENUM(TAB, Reading, Purchased, Bookmark, New, Favorite)

// Opens the given tab, or by default the bookshelf as the reader left it. `Favorite` opens with the titles.
void Open(std::optional<TAB> tab = {});

// Shows a popup with the stories in HomeData().newStoryNoticeInfoList, if there are any.
void ShowNewStories();

}  // namespace Bookshelf
