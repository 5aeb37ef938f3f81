// What the server last said of the reader's bookshelf. The stories that were bought are kept on the device
// (bookshelf/store); everything else comes anew whenever the bookshelf opens.
#pragma once

#include <boost/unordered/unordered_flat_map.hpp>
#include <boost/unordered/unordered_flat_set.hpp>

#include "core/json/record.h"
#include "interfaces/bookshelf.h"
#include "platform/scene/task.h"

// A story that was read, is to be read later, or has come out. Dates are the server's texts.
struct BookshelfStoryDto : Json::Record {
    int StoryId = Optional("m_gstory_id");
    std::string GetDate = Optional("get_date");
    std::string PlayDate = Optional("play_date");
    std::string ReleaseDate = Optional("release_date");
    int TitleId = Optional("m_title_id");
    int ReadStatus = Optional("read_status");
    std::string ReadingDate = Optional("reading_date");
    std::string BookmarkDate = Optional("bookmark_date");
    int Ranking = Optional("total_rating_count");
    int SaleFlag = Optional("sale_flag");
    int CouponFlag = Optional("coupon_flag");
    std::string CharaName = Optional("chara_name", AsText);
    std::string Caption = Optional("caption", AsText);
};

struct FavoriteCharaInfoDto : Json::Record {
    int CharaId = Needed("chara_id");
    int TitleId = Needed("title_id");
};

namespace BookshelfDao {

// The stories that carry a tag, by its whole name.
using Tags = boost::unordered_flat_map<std::string, boost::unordered_flat_set<int>>;

struct List {
    std::vector<BookshelfStoryDto> stories;  // none of those that were bought: the store has them
    std::vector<int> titles;                 // of the stories
    Tags tags;
};

struct Shelf {
    std::array<List, 4> lists;  // by their tab
    std::vector<int> favoriteTitles;
    std::vector<FavoriteCharaInfoDto> favoriteCharas;
    std::string bookshelfHelpUrl;

    const List& Of(Bookshelf::TAB tab) const { return lists[static_cast<std::size_t>(tab)]; }
};
const Shelf& Data();

// Asks the server, page by page. What was bought since the last time is stored with each page. False: it
// didn't get to the end, and the lists are as they were.
Task<bool> Using(bool loadingFlag);

}  // namespace BookshelfDao
