/*
 * Turns two kinds of entries, BookshelfStoryDto and UBookshelfPurchased, into the ShelfStory that
 * filtering and sorting work with. ReadAll calls the overload of Read for the entry's type and
 * leaves out entries for which it returns nothing. UpperCase prepares the names for the search;
 * FilterAndSort applies it to the reader's input too, and both sides have to use the same
 * conversion to match.
 */
#include "bookshelf/query/shelf_story.h"

#include <wctype.h>

#include <boost/locale/encoding_utf.hpp>

#include "state/master/master_dao.h"

namespace Bookshelf {
namespace {

constexpr char kNoDate[] = "0001-01-01 00:00:00";

// Without a date, stories are sorted as the oldest.
std::string DateOr(const std::string& date) { return date.empty() ? kNoDate : date; }
// An empty text is less than any other, so a story without a date counts as the oldest here too.
std::string DateOr(const std::optional<DateTime>& date) { return date ? Dates::Text(*date) : ""; }

// The line breaks keep a one-line search from matching across two names: with the title "AB" and
// the story "CD", "BC" finds nothing.
std::string WordsOf(const std::string& title, const std::string& story, const std::string& character) {
    return UpperCase(fmt::format("{}\n{}\n{}", title, story, character));
}

std::optional<ShelfStory> Read(const BookshelfStoryDto& entry) {
    const auto story = MasterDao::MGstoryDao()->GetDto(entry.StoryId);
    // The title is null also when the story is missing, so the test below covers both, and `story`
    // can be used after it.
    const auto title = story ? MasterDao::MTitleDao()->GetDto(story->titleId) : nullptr;
    if (!title) return std::nullopt;
    return ShelfStory{.gstoryId = entry.StoryId,
                      .title = title,
                      .name = story->name,
                      .caption = entry.Caption,
                      .detail = story->detail,
                      .searchText = WordsOf(title->name, story->name, entry.CharaName),
                      .getDate = DateOr(entry.GetDate),
                      .playDate = DateOr(entry.PlayDate),
                      .readingDate = DateOr(entry.ReadingDate),
                      .bookmarkDate = DateOr(entry.BookmarkDate),
                      .releaseDate = DateOr(entry.ReleaseDate),
                      .ranking = entry.Ranking,
                      .readStatus = entry.ReadStatus,
                      .isOnSale = entry.SaleFlag != 0,
                      .hasCoupon = entry.CouponFlag != 0};
}

// Takes names and texts from the stored row and needs the catalogue just for the title. Fields
// that the row doesn't fill keep their defaults, such as an empty readingDate and a ranking of 0;
// the sort orders of the Purchased tab don't use these.
std::optional<ShelfStory> Read(const UBookshelfPurchased& row) {
    const auto title = MasterDao::MTitleDao()->GetDto(row.title_id);
    if (!title || !row.HasCatalogueData()) return std::nullopt;
    return ShelfStory{.gstoryId = row.gstory_id,
                      .title = title,
                      .name = row.story_name,
                      .caption = row.caption,
                      .detail = row.detail,
                      .imageUrl = row.image_url,
                      .searchText = WordsOf(title->name, row.story_name, row.chara_name),
                      .getDate = DateOr(row.get_date),
                      .playDate = DateOr(row.play_date),
                      .releaseDate = DateOr(row.release_date),
                      .readStatus = row.read_status};
}

template <class Entry>
std::vector<ShelfStory> ReadAll(const std::vector<Entry>& entries) {
    std::vector<ShelfStory> stories;
    // Skipped entries make the result shorter, so this is the upper limit, and the vector doesn't
    // have to grow in the loop.
    stories.reserve(entries.size());
    for (const Entry& entry : entries)
        if (auto story = Read(entry)) stories.push_back(std::move(*story));
    return stories;
}

}  // namespace

std::vector<ShelfStory> ToShelfStories(const std::vector<BookshelfStoryDto>& list) { return ReadAll(list); }
std::vector<ShelfStory> ToShelfStories(const std::vector<UBookshelfPurchased>& rows) { return ReadAll(rows); }

std::string UpperCase(std::string_view text) {
    // Created at the first call and kept for all later ones. The fixed locale makes the result
    // independent of the language set on the device.
    static const locale_t letters = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    using boost::locale::conv::utf_to_utf;
    // Works on whole code points, because converting single bytes would miss letters such as "é",
    // which takes two bytes in UTF-8. Invalid sequences are skipped by default and don't raise an
    // error. One code point gives exactly one, so "ß" can't become "SS".
    std::u32string code = utf_to_utf<char32_t>(text.data(), text.data() + text.size());
    for (char32_t& letter : code)
        letter = static_cast<char32_t>(towupper_l(static_cast<wint_t>(letter), letters));
    return utf_to_utf<char>(code);
}

}  // namespace Bookshelf
