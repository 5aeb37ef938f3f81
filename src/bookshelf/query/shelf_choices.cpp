/*
 * Stores the choices of each tab on the device, in entries whose keys combine a pattern with the
 * tab's name. Load begins with defaults and replaces them with the stored values that it
 * recognises. Save writes under the same keys, and ResetAll saves the defaults again. The arrays
 * of sort orders serve the menu, the default order and the check of a stored order alike.
 */
#include "bookshelf/query/shelf_choices.h"

#include "bookshelf/texts.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/enum_names.h"
#include "platform/parse_number.h"

namespace Bookshelf {
namespace {

using namespace Tacet::TcPermanentData;
using enum SORT;

// The first item is the tab's default order, so moving items changes the default too; FirstSort
// makes an exception for kNew.
constexpr SortItem kReading[] = {{Reading, Message::SortLabelReading},
                                 {Ranking, Message::SortLabelRanking},
                                 {Release, Message::SortLabelRelease}};
// Play has the label of Reading but sorts by playDate instead of readingDate.
constexpr SortItem kPurchased[] = {{Get, Message::SortLabelPurchased},
                                   {Play, Message::SortLabelReading},
                                   {Release, Message::SortLabelRelease}};
constexpr SortItem kBookmark[] = {{Bookmark, Message::SortLabelBookmark},
                                  {Ranking, Message::SortLabelRanking},
                                  {Release, Message::SortLabelRelease}};
constexpr SortItem kNew[] = {{Old, Message::SortLabelReleaseOld}, {New, Message::SortLabelRelease}};

// New is named here because kNew begins with Old. Favorite has no orders, and front() of an empty
// span is undefined, so it gets SORT{}, which is Reading.
SORT FirstSort(TAB tab) {
    if (tab == TAB::New) return New;
    return tab == TAB::Favorite ? SORT{} : SortOrdersOf(tab).front().sort;
}

// The pattern arrives as a parameter, so fmt can't check it at compile time and needs
// fmt::runtime. A pattern like "sort_{}" would give "sort_New" for TAB::New.
std::string KeyOf(const char* key, TAB tab) { return fmt::format(fmt::runtime(key), EnumName(tab)); }

void SaveList(const std::string& key, const std::vector<std::string>& values) {
    if (values.empty())
        Delete(key);
    else
        SetDataArray(key, values);
}

}  // namespace

std::span<const SortItem> SortOrdersOf(TAB tab) {
    switch (tab) {
        case TAB::Reading:
            return kReading;
        case TAB::Purchased:
            return kPurchased;
        case TAB::Bookmark:
            return kBookmark;
        case TAB::New:
            return kNew;
        default:
            return {};
    }
}

Choices Choices::Load(TAB tab) {
    using namespace PrefsDataKey;
    Choices choices;
    choices.sort = FirstSort(tab);
    const auto sort = EnumValue<SORT>(GetData(KeyOf(BOOKSHELF_SORT, tab)));
    // A stored name can be a valid SORT and still not belong to the tab, such as Get for New. The
    // default then stays, which ConditionMenu relies on when it looks up the label.
    if (sort && std::ranges::count(SortOrdersOf(tab), *sort, &SortItem::sort) > 0) choices.sort = *sort;
    const auto layout = EnumValue<LAYOUT_TYPE>(GetData(KeyOf(BOOKSHELF_SELECT_LAYOUT, tab)));
    if (layout) choices.layout = *layout;
    // Drops unreadable ids one by one: "12" and "x" give {12}.
    for (const std::string& title : GetDataArray(KeyOf(BOOKSHELF_SELECT_TITLE, tab)))
        if (const auto id = ParseNumber<int>(title)) choices.titleIds.push_back(*id);
    // Each tab loads just the filter that its panel offers. A stored one of the other kind would
    // hide stories, and the reader would have no checkbox to turn it off.
    if (tab == TAB::Purchased) {
        const auto readType = EnumValue<READ_TYPE>(GetData(KeyOf(BOOKSHELF_SELECT_READ_TYPE, tab)));
        choices.readType = readType.value_or(READ_TYPE::None);
        return choices;
    }
    for (const std::string& name : GetDataArray(KeyOf(BOOKSHELF_SELECT_DISCOUNT_TYPE, tab)))
        if (const auto discount = EnumValue<DISCOUNT_TYPE>(name)) choices.discounts.push_back(*discount);
    return choices;
}

// Overwrites what is stored. Choices that a page has already loaded keep their values.
void Choices::ResetAll() {
    for (const TAB tab : {TAB::Reading, TAB::Purchased, TAB::Bookmark, TAB::New}) {
        Choices first;
        first.sort = FirstSort(tab);
        first.Save(tab);
    }
}

void Choices::Save(TAB tab) const {
    using namespace PrefsDataKey;
    SetData(KeyOf(BOOKSHELF_SORT, tab), EnumName(sort));
    SetData(KeyOf(BOOKSHELF_SELECT_LAYOUT, tab), EnumName(layout));
    std::vector<std::string> ids, names;
    for (const int title : titleIds) ids.push_back(std::to_string(title));
    for (const DISCOUNT_TYPE discount : discounts) names.emplace_back(EnumName(discount));
    SaveList(KeyOf(BOOKSHELF_SELECT_TITLE, tab), ids);
    SaveList(KeyOf(BOOKSHELF_SELECT_DISCOUNT_TYPE, tab), names);
    // None is stored as a missing entry, which Load turns back into None.
    if (readType == READ_TYPE::None)
        Delete(KeyOf(BOOKSHELF_SELECT_READ_TYPE, tab));
    else
        SetData(KeyOf(BOOKSHELF_SELECT_READ_TYPE, tab), EnumName(readType));
}

}  // namespace Bookshelf
