/*
 * Keeps result pages in memory, first by search, then by category and position. GetRange tells a
 * page that has to be requested (nullopt) from one that lies past the end (empty).
 */
#include "search/data/search_data_stocker.h"

namespace SearchTop {

// The vectors are compared in order, so the same words in another order make a separate entry.
SearchDataStocker::Key SearchDataStocker::ConvertKey(const SearchResultDto::Send& page) {
    return {page.tags, page.free_words, page.sort_type, page.order_type};
}

// The pointer is valid only until Add next extends the vector.
SearchDataStocker::Stock* SearchDataStocker::Find(const SearchResultDto::Send& page) {
    const auto found = std::ranges::find(cachedSearches_, ConvertKey(page), &Stock::key);
    return found == cachedSearches_.end() ? nullptr : &*found;
}

std::optional<SearchDataStocker::Page> SearchDataStocker::GetRange(const SearchResultDto::Send& page) {
    Stock* stock = Find(page);
    if (!stock) return std::nullopt;
    const auto& pages = stock->pages[page.category];
    const auto found = pages.find(page.limit_min);
    if (found != pages.end()) return found->second;
    // If the last page in the cache is empty, there are no results after it.
    const bool isOver =
        !pages.empty() && pages.rbegin()->second.empty() && page.limit_min > pages.rbegin()->first;
    // With pages at 0 and 10 and an empty one at 20, a request for 30 gets an empty page without
    // asking the server.
    return isOver ? std::optional(Page()) : std::nullopt;
}

void SearchDataStocker::Add(const SearchResultDto::Send& page, Page results) {
    Stock* stock = Find(page);
    if (!stock) {
        const bool isFull = cachedSearches_.size() == DIC_COUNT_MAX;
        stock = isFull ? &cachedSearches_.front() : &cachedSearches_.emplace_back();
        *stock = {ConvertKey(page), {}};
    }
    // Adding a page again overwrites the earlier one.
    stock->pages[page.category][page.limit_min] = std::move(results);
}

}  // namespace SearchTop
