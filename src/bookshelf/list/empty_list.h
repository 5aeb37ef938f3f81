// The message in an empty list of the bookshelf.
#pragma once

#include "interfaces/bookshelf.h"
#include "platform/scene/object.h"

namespace Bookshelf {

enum class EmptyReason { None, NoData, NotFound };  // NotFound: no story matches the search and the filters

// If the reader hasn't bought any stories, also shows recommended ones.
void ShowEmptyList(Object& panel, TAB tab, EmptyReason reason);

}  // namespace Bookshelf
