// Loads a page of search results, unless it is in the cache:
//
//     co_await SearchResultDao::Using(page, this);
//     const auto results = SearchResultDao::_Stocker->GetRange(page);  // nothing after a failure
#pragma once

#include "platform/scene/component.h"
#include "search/data/search_data_stocker.h"
#include "state/user/reader_state.h"

namespace SearchResultDao {

inline constexpr int _LIMIT_MAX_DEFAULT = 10;  // results on a page

struct SortOrderPair {
    const char* title;
    SearchResultDto::SortType sortType;
    SearchResultDto::OrderType orderType;
};
// The menu for the order of the results.
inline constexpr SortOrderPair _SortOrderPair[] = {
    {"★をつけた人が多い順 ▼", SearchResultDto::SortType::view_count, SearchResultDto::OrderType::desc},
    {"最新順 ▼", SearchResultDto::SortType::release_date, SearchResultDto::OrderType::desc},
    {"配信順 ▼", SearchResultDto::SortType::release_date, SearchResultDto::OrderType::asc},
};

inline ReaderState<SearchTop::SearchDataStocker> _Stocker;

// Loads a page of results into the cache. Failures are shown to the reader. `owner` logs the search while the
// results are loading.
Task<> Using(SearchResultDto::Send page, Ref<Component> owner);

}  // namespace SearchResultDao
