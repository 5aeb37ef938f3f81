// A story in any list of the bookshelf.
#pragma once

#include "bookshelf/data/bookshelf_dao.h"
#include "bookshelf/store/purchased_story.h"
#include "state/master/titles.h"

namespace Bookshelf {

struct ShelfStory {
    int gstoryId = 0;
    Json::Shared<MTitleDto> title;      // stays valid if the catalogue drops the title
    std::string name, caption, detail;  // `caption`: text below the name; `detail`: short text above it
    std::string imageUrl;               // used if the catalogue no longer has the story
    std::string searchText;             // names of title, story and character in upper case, for the search

    // Dates as texts that can be compared. A missing date is an empty text or one with the year 1. `getDate`:
    // when the reader got the story.
    std::string getDate, playDate, readingDate, bookmarkDate, releaseDate;
    int ranking = 0;     // number of ratings
    int readStatus = 0;  // a READ_TYPE
    bool isOnSale = false, hasCoupon = false;
};

// Converts the stories, in the same order. Skips stories that aren't in the catalogue. A bought story may be
// missing there if the device has stored its data and the catalogue has its title.
std::vector<ShelfStory> ToShelfStories(const std::vector<BookshelfStoryDto>& list);
std::vector<ShelfStory> ToShelfStories(const std::vector<UBookshelfPurchased>& rows);

// Converts each character separately, without the rules of any language. Full-width letters stay full-width.
std::string UpperCase(std::string_view text);

}  // namespace Bookshelf
