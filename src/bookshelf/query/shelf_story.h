// A story on the bookshelf, whichever list it stands in.
#pragma once

#include "bookshelf/data/bookshelf_dao.h"
#include "bookshelf/store/purchased_story.h"
#include "state/master/titles.h"

namespace Bookshelf {

struct ShelfStory {
    int gstoryId = 0;
    Json::Shared<MTitleDto> title;  // as it was when the list came
    std::string name, caption, detail;
    std::string imageUrl;  // of one that the catalogue may have forgotten
    std::string words;     // title, story and character, as a search compares them

    // They compare as texts. The year 1 where there is none.
    std::string getDate, playDate, readingDate, bookmarkDate, releaseDate;
    int ranking = 0;  // how many readers have rated it
    int readStatus = 0;
    bool isOnSale = false, hasCoupon = false;
};

// In the order in which the server or the store has them. What the catalogue doesn't know (yet) is left out.
std::vector<ShelfStory> StoriesOf(const std::vector<BookshelfStoryDto>& list);
std::vector<ShelfStory> StoriesOf(const std::vector<UBookshelfPurchased>& rows);

// Letter by letter, without any rules of a language: full-width letters stay apart from the others.
std::string UpperCase(std::string_view text);

}  // namespace Bookshelf
