/*
 * Decides which lists have news by comparing two dates: the latest one in the loaded data and the
 * one stored when the reader last saw the list. SetNewDate() compares them after a load, and
 * ChangeTab() stores the date of the list being opened. Both keep seenLists_ up to date, from
 * which SetFooterNew() tells whether the footer's flag can go.
 */
#include "bookshelf/screen/new_marks.h"

#include "bookshelf/data/bookshelf_dao.h"
#include "bookshelf/query/shelf_story.h"
#include "bookshelf/store/user_repository.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/enum_names.h"
#include "platform/scene/component_types.h"
#include "shell/header/home_notices.h"

using namespace Bookshelf;
using enum TAB;

namespace {

constexpr TAB kLists[] = {Reading, Purchased, Bookmark, New};

std::string KeyOf(TAB tab) { return fmt::format(PrefsDataKey::BOOKSHELF_NEW_DATE, EnumName(tab)); }

// Index into seenLists_, which has no entry for Favorite, so callers leave that tab out.
std::size_t PlaceOf(TAB tab) { return static_cast<std::size_t>(tab); }

std::optional<DateTime> LatestPurchase() {
    std::optional<DateTime> latest;
    // An empty optional compares less than any date, so the first story always replaces it.
    for (const UBookshelfPurchased& story : UserRepository::SelectAll())
        latest = std::max(latest, story.get_date);
    return latest;
}

// The server sends the latest story first.
std::optional<DateTime> LatestDate(TAB tab) {
    if (tab == Purchased) return LatestPurchase();
    const auto date = tab == Reading    ? &BookshelfStoryDto::ReadingDate
                      : tab == Bookmark ? &BookshelfStoryDto::BookmarkDate
                                        : &BookshelfStoryDto::ReleaseDate;
    const auto& stories = BookshelfDao::Data().ListOf(tab).stories;
    const auto dated =
        std::ranges::find_if(stories, [date](const auto& story) { return !(story.*date).empty(); });
    return dated == stories.end() ? std::nullopt : Dates::Parse(*dated.*date);
}

std::optional<DateTime> SeenDate(TAB tab) {
    return Dates::Parse(Tacet::TcPermanentData::GetData(KeyOf(tab)));
}

void NoteDate(TAB tab) {
    if (tab == Favorite) return;
    if (const auto date = LatestDate(tab)) Tacet::TcPermanentData::SetData(KeyOf(tab), Dates::Text(*date));
}

// Bought stories that the catalogue has never had aren't listed. If all new purchases are such stories, marks
// them as seen: otherwise, the server would keep reporting something new.
void PassOverUnlistedPurchases() {
    std::vector<UBookshelfPurchased> news = UserRepository::SelectAll();
    // Without a stored date, all purchases count as new.
    if (const auto seen = SeenDate(Purchased))
        std::erase_if(news, [seen](const UBookshelfPurchased& story) { return story.get_date <= seen; });
    if (ToShelfStories(news).empty()) NoteDate(Purchased);
}

}  // namespace

Object* NewMarks::BadgeOf(TAB tab) const { return Host().Child(fmt::format("{}/New", EnumName(tab))); }

void NewMarks::SetNewDate(TAB shown) {
    // Has to run before the loop, because it can move the stored date that SeenDate(Purchased)
    // returns.
    PassOverUnlistedPurchases();
    for (const TAB tab : kLists) {
        const auto latest = LatestDate(tab), seen = SeenDate(tab);
        const bool isNew = latest && (!seen || *seen < *latest);
        // A list with a date that isn't new keeps its badge as it is: after a reload, the open
        // list's date is already stored, but its badge must stay.
        if (isNew || !latest) BadgeOf(tab)->SetShown(isNew);
        seenLists_[PlaceOf(tab)] = tab == shown || !BadgeOf(tab)->IsShown();
    }
    NoteDate(shown);
    SetFooterNew();
}

// A list keeps its badge until the reader leaves it.
void NewMarks::ChangeTab(TAB from, TAB to) {
    if (from != Favorite) BadgeOf(from)->SetShown(false);
    // Runs before `to` is marked, so the last unseen list counts only at the next tab change or
    // when this component is destroyed.
    SetFooterNew();
    NoteDate(to);
    if (to != Favorite) seenLists_[PlaceOf(to)] = true;
}

void NewMarks::SetFooterNew() {
    if (std::ranges::count(seenLists_, false) > 0) return;
    seenLists_ = {};
    homeNotices->BookshelfNewFlag = false;
}

static const auto type = ComponentType<NewMarks>("NewMarks");
