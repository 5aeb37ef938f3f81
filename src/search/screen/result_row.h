// A row in the results of a search: a title, a story or a character.
#pragma once

#include "platform/scene/object.h"
#include "search/data/search_result_dto.h"

namespace SearchTop {

// Fills a copy of the row's template. False for what the catalogue doesn't have: there is nothing to show.
bool FillResult(Object& row, const SearchResultDto::Result& result, SearchResultDto::Category category);

}  // namespace SearchTop
