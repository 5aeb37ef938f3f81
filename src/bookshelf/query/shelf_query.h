// Filters and sorts the stories in a list of the bookshelf.
#pragma once

#include "bookshelf/query/shelf_choices.h"
#include "bookshelf/query/shelf_story.h"

namespace Bookshelf {

// Returns the stories that match the choices and the search, sorted. `search`: part of the name of a title,
// story or character, or a complete tag. Empty: finds all stories.
std::vector<const ShelfStory*> FilterAndSort(const std::vector<ShelfStory>& stories, const Choices& choices,
                                             const std::string& search, const BookshelfDao::Tags& tags);

}  // namespace Bookshelf
