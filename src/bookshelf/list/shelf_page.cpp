/*
 * Fill loads the stories, Filter picks and sorts those that match, and ShowCells displays the
 * first ones up to the limit. Cells are created when a story is first shown in a layout, then
 * reused until the next Fill destroys them. Fill itself shows nothing, so Filter must follow it.
 */
#include "bookshelf/list/shelf_page.h"

#include "bookshelf/list/empty_list.h"
#include "bookshelf/list/story_cells.h"
#include "bookshelf/store/user_repository.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"

using namespace Bookshelf;

// The choices are loaded for this page's tab, so the tab must be set before this runs.
void ShelfPage::OnCreate() { choices = Choices::Load(tab); }

void ShelfPage::Fill() {
    // These pointers refer to elements of the stories that are replaced below, and would dangle if
    // they were kept.
    matchingStories_.clear();
    for (Cells& cells : cellsByLayout_) {
        // Cells are looked up by story ID, so an old one would be reused with its outdated
        // content.
        for (const auto& [id, cell] : cells) cell->DestroyNow();
        cells.clear();
    }
    const BookshelfDao::List& list = BookshelfDao::Data().ListOf(tab);
    stories_ =
        tab == TAB::Purchased ? ToShelfStories(UserRepository::SelectAll()) : ToShelfStories(list.stories);
    titleIds_.clear();
    const auto add = [this](int title) {
        // Keeps each title once, in order of first appearance: 7, 3, 7 becomes 7, 3.
        if (!HasTitle(title)) titleIds_.push_back(title);
    };
    if (tab == TAB::Purchased)
        for (const ShelfStory& story : stories_) add(story.title->titleId);
    else
        std::ranges::for_each(list.titleIds, add);
    // Otherwise, a chosen title that is no longer in the list would hide all stories.
    std::erase_if(choices.titleIds, [this](int title) { return !HasTitle(title); });
}

void ShelfPage::Filter(const std::string& search) {
    limit_ = DISPLAY_LIMIT;
    matchingStories_ = FilterAndSort(stories_, choices, search, BookshelfDao::Data().ListOf(tab).tags);
    ShowCells();
    UpdateEmptyMessage(search);
}

void ShelfPage::ShowMore() {
    // The limit may pass the number of matches. With 45 matches it goes 20, 40, 60; ShowCells then
    // stops at 45 and HasMore turns false.
    limit_ += DISPLAY_LIMIT;
    ShowCells();
}

Object& ShelfPage::CellContainer(LAYOUT_TYPE layout) const { return *Host().Child(EnumName(layout)); }

void ShelfPage::ShowCells() {
    for (const auto layout : {LAYOUT_TYPE::Band, LAYOUT_TYPE::Tile})
        CellContainer(layout).SetShown(layout == choices.layout);
    Object& grid = CellContainer(choices.layout);
    // Cells of earlier filters are still in the grid, so hide them all before showing the current
    // matches.
    for (Object* cell : grid.Children()) cell->SetShown(false);
    for (std::size_t i = 0; i < std::min(limit_, matchingStories_.size()); ++i) {
        Object& cell = CellOf(*matchingStories_[i]);
        cell.SetName(fmt::format("{:06}", i + 1));
        cell.SetShown(true);
    }
    grid.Get<Arrangement>()->Reposition();
}

Object& ShelfPage::CellOf(const ShelfStory& story) {
    const bool isTile = choices.layout == LAYOUT_TYPE::Tile;
    // Creates an empty entry for a new story. The reference points into a flat map, so nothing may
    // be inserted into that map while it is in use.
    Ref<Object>& cell = cellsByLayout_[isTile ? 1 : 0][story.gstoryId];
    if (!cell) {
        cell = Host()
                   .Child(isTile ? "TileBase" : "BandBase")
                   ->Get<Template>()
                   ->Make(&CellContainer(choices.layout));
        isTile ? FillTile(*cell, story) : FillRow(*cell, story, tab);
    }
    return *cell;
}

void ShelfPage::UpdateEmptyMessage(const std::string& search) {
    // Without a filter or search text, an empty result means that the list itself is empty.
    const bool hasFilter = choices.HasFilter() || !search.empty();
    ShowEmptyList(*Host().Child("NoData"), tab,
                  !matchingStories_.empty() ? EmptyReason::None
                  : hasFilter               ? EmptyReason::NotFound
                                            : EmptyReason::NoData);
}

static const auto type = ComponentType<ShelfPage>("ShelfPage").Field("tab", &ShelfPage::tab);
