// What other screens may open or ask of the bookshelf.
#pragma once

#include <boost/describe/enum.hpp>

namespace Bookshelf {

// Stored and sent by their names.
enum class TAB { Reading, Purchased, Bookmark, New, Favorite };
BOOST_DESCRIBE_ENUM(TAB, Reading, Purchased, Bookmark, New, Favorite)

// Where the reader left it, or on the tab that is named; of the favourites on the titles then.
void Open(std::optional<TAB> tab = {});

// Over the home: the stories that HomeData().newStoryNoticeInfoList names, where there are any.
void ShowNewStories();

}  // namespace Bookshelf
