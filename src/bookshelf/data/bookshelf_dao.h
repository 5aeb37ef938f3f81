// The latest data of the reader's bookshelf. Bought stories are also stored on the device (bookshelf/store);
// everything else is loaded again whenever the bookshelf opens.
#pragma once

#include <boost/unordered/unordered_flat_map.hpp>
#include <boost/unordered/unordered_flat_set.hpp>

#include "core/json/record.h"
#include "interfaces/bookshelf.h"
#include "platform/scene/task.h"

// A story that the reader has read or marked, or a new one. Dates are the server's texts.
struct BookshelfStoryDto : Json::Record {
    int StoryId = Optional("m_gstory_id");
    std::string GetDate = Optional("get_date");  // when the reader bought the story
    std::string PlayDate = Optional("play_date");
    std::string ReleaseDate = Optional("release_date");
    int TitleId = Optional("m_title_id");
    int ReadStatus = Optional("read_status");  // a Bookshelf::READ_TYPE
    // When the reader last read the story, for the list of begun stories.
    std::string ReadingDate = Optional("reading_date");
    std::string BookmarkDate = Optional("bookmark_date");  // when the reader marked it to read later
    int Ranking = Optional("total_rating_count");          // number of ratings
    int SaleFlag = Optional("sale_flag");                  // not 0: on sale at a reduced price
    int CouponFlag = Optional("coupon_flag");              // not 0: a coupon can be used for it
    std::string CharaName = Optional("chara_name", AsText);
    std::string Caption = Optional("caption", AsText);  // short text below the story's name
};

struct FavoriteCharaInfoDto : Json::Record {
    int CharaId = Needed("chara_id");
    int TitleId = Needed("title_id");
};

namespace BookshelfDao {

// Key: full name of a tag. Value: IDs of the stories with this tag.
using Tags = boost::unordered_flat_map<std::string, boost::unordered_flat_set<int>>;

struct List {
    // Always empty for the tab with bought stories, which are in UserRepository.
    std::vector<BookshelfStoryDto> stories;
    std::vector<int> titleIds;
    Tags tags;
};

struct Shelf {
    std::array<List, 4> lists;  // index: a Bookshelf::TAB
    std::vector<int> favoriteTitleIds;
    std::vector<FavoriteCharaInfoDto> favoriteCharas;
    std::string bookshelfHelpUrl;

    const List& ListOf(Bookshelf::TAB tab) const { return lists[static_cast<std::size_t>(tab)]; }
};
const Shelf& Data();

// Loads the bookshelf page by page. The bought stories of each page are stored at once. False if a page
// failed: then the other lists get no new data. `loadingFlag`: shows the loading overlay.
Task<bool> Using(bool loadingFlag);

}  // namespace BookshelfDao
