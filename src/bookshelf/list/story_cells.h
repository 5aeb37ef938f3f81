// A story of the bookshelf as a row, and as a tile.
#pragma once

#include "bookshelf/query/shelf_story.h"
#include "platform/scene/object.h"

namespace Bookshelf {

void FillBand(Object& row, const ShelfStory& story, TAB tab);  // "Parts/StoryRow"
void FillTile(Object& tile, const ShelfStory& story);

}  // namespace Bookshelf
