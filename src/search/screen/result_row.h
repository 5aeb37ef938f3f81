// A row of the search results: a title, a story or a character.
#pragma once

#include "platform/scene/object.h"
#include "search/data/search_result_dto.h"

namespace SearchTop {

// Fills a copy of the row's template. Returns false if the catalogue doesn't have the result, or the story
// that is shown for a character.
bool FillResult(Object& row, const SearchResultDto::Result& result, SearchResultDto::Category category);

}  // namespace SearchTop
