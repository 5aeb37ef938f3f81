// What a list of the bookshelf says when it shows no story.
#pragma once

#include "interfaces/bookshelf.h"
#include "platform/scene/object.h"

namespace Bookshelf {

enum class Emptiness { None, NoData, NotFound };  // NotFound: the reader's choices leave nothing

// A reader who hasn't bought anything is shown stories that the server recommends.
void ShowEmptyList(Object& panel, TAB tab, Emptiness emptiness);

}  // namespace Bookshelf
