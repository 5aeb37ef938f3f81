// A cache of search results, so that a repeated search needs no request.
#pragma once

#include "search/data/search_result_dto.h"

namespace SearchTop {

class SearchDataStocker {
public:
    using Page = std::vector<SearchResultDto::Result>;
    // Maximum number of searches. If the cache is full, each new search replaces the first entry.
    static constexpr std::size_t DIC_COUNT_MAX = 30;

    // The results of this page. Nothing if the page isn't in the cache; an empty page after the last result.
    std::optional<Page> GetRange(const SearchResultDto::Send& page);
    void Add(const SearchResultDto::Send& page, Page results);

private:
    // An entry has the results of all categories, so the category isn't part of its key.
    using Key = std::tuple<std::vector<std::string>, std::vector<std::string>, SearchResultDto::SortType,
                           SearchResultDto::OrderType>;
    struct Stock {
        Key key;
        // The pages of each category, by the position of their first result.
        std::map<SearchResultDto::Category, std::map<int, Page>> pages;
    };

    static Key ConvertKey(const SearchResultDto::Send& page);
    Stock* Find(const SearchResultDto::Send& page);

    std::vector<Stock> cachedSearches_;
};

}  // namespace SearchTop
