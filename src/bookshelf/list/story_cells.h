// Shows a story of the bookshelf as a row or as a tile.
#pragma once

#include "bookshelf/query/shelf_story.h"
#include "platform/scene/object.h"

namespace Bookshelf {

void FillRow(Object& row, const ShelfStory& story, TAB tab);  // fills the layout "Parts/StoryRow"
void FillTile(Object& tile, const ShelfStory& story);

}  // namespace Bookshelf
