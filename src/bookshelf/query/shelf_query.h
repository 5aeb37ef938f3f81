// Which stories a list of the bookshelf shows, and in which order.
#pragma once

#include "bookshelf/query/shelf_choices.h"
#include "bookshelf/query/shelf_story.h"

namespace Bookshelf {

// `search`: a part of the name of a title, a story or a character, or a whole tag. Empty: all.
std::vector<const ShelfStory*> Select(const std::vector<ShelfStory>& stories, const Choices& choices,
                                      const std::string& search, const BookshelfDao::Tags& tags);

}  // namespace Bookshelf
