/*
 * Picks the stories of a list that fit both the search and the reader's filters, and sorts them.
 * The result points into the vector that was passed in, so that vector has to outlive it and must
 * not be changed meanwhile. HasChosen tests the filters, and DateOf tells Sort which text to
 * compare.
 */
#include "bookshelf/query/shelf_query.h"

namespace Bookshelf {
namespace {

// The kinds of filter are combined with "and", while several chosen titles are alternatives: {3,
// 7} lets through stories of either title.
bool HasChosen(const ShelfStory& story, const Choices& choices) {
    if (!choices.titleIds.empty() && std::ranges::count(choices.titleIds, story.title->titleId) == 0)
        return false;
    if (choices.readType != READ_TYPE::None && story.readStatus != static_cast<int>(choices.readType))
        return false;
    // True for an empty list, which makes the filter inactive. With both discounts chosen, a story
    // needs a coupon and a sale.
    return std::ranges::all_of(choices.discounts, [&story](DISCOUNT_TYPE discount) {
        return discount == DISCOUNT_TYPE::クーポン対象 ? story.hasCoupon : story.isOnSale;
    });
}

// Returns a pointer to a member, which the sorting functions accept as a projection. The default
// covers Release, New and Old; Ranking gets a date as well but doesn't use it.
std::string ShelfStory::*DateOf(SORT sort) {
    switch (sort) {
        case SORT::Get:
            return &ShelfStory::getDate;
        case SORT::Play:
            return &ShelfStory::playDate;
        case SORT::Reading:
            return &ShelfStory::readingDate;
        case SORT::Bookmark:
            return &ShelfStory::bookmarkDate;
        default:
            return &ShelfStory::releaseDate;
    }
}

// Stories with equal values keep their order.
void Sort(std::vector<const ShelfStory*>& stories, SORT sort) {
    const auto date = DateOf(sort);
    if (sort == SORT::Ranking)
        std::ranges::stable_sort(stories, std::greater(), &ShelfStory::ranking);
    else if (sort == SORT::Old)
        std::ranges::stable_sort(stories, std::less(), date);
    else
        std::ranges::stable_sort(stories, std::greater(), date);
}

}  // namespace

std::vector<const ShelfStory*> FilterAndSort(const std::vector<ShelfStory>& stories, const Choices& choices,
                                             const std::string& search, const BookshelfDao::Tags& tags) {
    const std::string searchText = UpperCase(search);
    // Tags are looked up with the text as typed, so upper and lower case matter for them, unlike
    // for names.
    const auto tagged = tags.find(search);
    std::vector<const ShelfStory*> found;
    for (const ShelfStory& story : stories) {
        // An empty search is found at the start of any text, so it lets every story through.
        const bool isMeant = story.searchText.find(searchText) != std::string::npos ||
                             (tagged != tags.end() && tagged->second.contains(story.gstoryId));
        if (isMeant && HasChosen(story, choices)) found.push_back(&story);
    }
    Sort(found, choices.sort);
    return found;
}

}  // namespace Bookshelf
