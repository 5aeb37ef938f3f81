// Tables of the catalogue. They keep the order of the server, and find records by their numbers without a
// search. Records store the relative paths of pictures; functions such as ImgUrl() return the URLs.
#pragma once

#include <boost/container/small_vector.hpp>
#include <boost/unordered/unordered_flat_map.hpp>

#include "core/json/record.h"

// Stores at which positions of a list a number occurs.
class NumberIndex {
public:
    // Adds a position of the number. Keeps the positions in order, without duplicates.
    void Add(int number, std::size_t place) {
        Places& places = places_[number];
        const auto next = std::lower_bound(places.begin(), places.end(), place);
        if (next == places.end() || *next != place) places.insert(next, place);
    }
    std::span<const std::size_t> Find(int number) const {
        const auto found = places_.find(number);
        return found == places_.end() ? std::span<const std::size_t>() : std::span(found->second);
    }

private:
    using Places = boost::container::small_vector<std::size_t, 2>;
    boost::unordered_flat_map<int, Places> places_;
};

template <auto kNumber>
struct IndexedBy {
    NumberIndex index;
};

// A table whose records can be found by the members `kNumbers`.
template <class Dto, auto... kNumbers>
class MasterTable : private IndexedBy<kNumbers>... {
public:
    using List = std::vector<Json::Shared<Dto>>;

    MasterTable() = default;
    explicit MasterTable(List records) : mDtoList(std::move(records)) {
        for (std::size_t place = 0; place < mDtoList.size(); ++place)
            (IndexedBy<kNumbers>::index.Add((*mDtoList[place]).*kNumbers, place), ...);
    }

    const List& GetDtoList() const { return mDtoList; }

protected:
    // These find records whose member kNumber has this value. First and Last return null if there is none.
    template <auto kNumber>
    Json::Shared<Dto> First(int number) const {
        const auto places = IndexedBy<kNumber>::index.Find(number);
        return places.empty() ? nullptr : mDtoList[places.front()];
    }
    template <auto kNumber>
    Json::Shared<Dto> Last(int number) const {
        const auto places = IndexedBy<kNumber>::index.Find(number);
        return places.empty() ? nullptr : mDtoList[places.back()];
    }
    template <auto kNumber>
    List All(int number) const {
        List found;
        for (const std::size_t place : IndexedBy<kNumber>::index.Find(number))
            found.push_back(mDtoList[place]);
        return found;
    }

    List mDtoList;
};
