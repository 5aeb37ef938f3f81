// The message in an empty list of the bookshelf.
#pragma once

#include "interfaces/bookshelf.h"
#include "platform/scene/object.h"

namespace Bookshelf {

// None: the list isn't empty. NotFound: no story matches the search and the filters.
enum class EmptyReason { None, NoData, NotFound };

// Shows the message for this reason. If the reader hasn't bought any stories, also shows recommended ones.
void ShowEmptyList(Object& panel, TAB tab, EmptyReason reason);

}  // namespace Bookshelf
