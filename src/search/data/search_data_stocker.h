// The pages that the server has sent in this run: a search that is made again needs no call.
#pragma once

#include "search/data/search_result_dto.h"

namespace SearchTop {

class SearchDataStocker {
public:
    using Page = std::vector<SearchResultDto::Result>;
    static constexpr std::size_t DIC_COUNT_MAX = 30;  // searches; the first place makes room

    // None: the server has to be asked. An empty page ends the search.
    std::optional<Page> GetRange(const SearchResultDto::Send& page);
    void Add(const SearchResultDto::Send& page, Page results);

private:
    // The category isn't part of it: a search keeps its results in all of them.
    using Key = std::tuple<std::vector<std::string>, std::vector<std::string>, SearchResultDto::SortType,
                           SearchResultDto::OrderType>;
    struct Stock {
        Key key;
        std::map<SearchResultDto::Category, std::map<int, Page>>
            pages;  // by the position of the first result
    };

    static Key ConvertKey(const SearchResultDto::Send& page);
    Stock* Find(const SearchResultDto::Send& page);

    std::vector<Stock> stocks_;
};

}  // namespace SearchTop
