// A list of the bookshelf, as rows or as tiles. It shows 20 stories at first, and 20 more when the reader
// scrolls to its end.
#pragma once

#include "bookshelf/query/shelf_query.h"
#include "platform/ui/ui.h"

class ShelfPage : public Component {
public:
    static constexpr std::size_t DISPLAY_LIMIT = 20;  // stories shown at first, and added at a time

    Bookshelf::TAB tab{};        // the tab to which the list belongs; set by the layout
    Bookshelf::Choices choices;  // sort order, layout and filters of this list

    // Loads all stories of the list from BookshelfDao or, for bought stories, from UserRepository.
    void Fill();
    // Shows only the stories that match `choices` and the text in the search field. Call it when `choices`
    // have changed.
    void Filter(const std::string& search);

    // Some matching stories aren't shown yet.
    bool HasMore() const { return limit_ < matchingStories_.size(); }
    void ShowMore();  // shows 20 more stories

    // IDs of the titles of all stories in the list.
    const std::vector<int>& TitleIds() const { return titleIds_; }

protected:
    void OnCreate() override;

private:
    using Cells = boost::unordered_flat_map<int, Ref<Object>>;  // key: the story's ID

    // A story of this title is in the list.
    bool HasTitle(int title) const { return std::ranges::count(titleIds_, title) > 0; }
    void ShowCells();                                    // shows the matching stories, up to `limit_`
    Object& CellOf(const Bookshelf::ShelfStory& story);  // the story's row or tile, created if necessary
    Object& CellContainer(Bookshelf::LAYOUT_TYPE layout) const;  // contains the rows or the tiles
    void UpdateEmptyMessage(const std::string& search);          // shows why the list is empty, if it is

    std::vector<Bookshelf::ShelfStory> stories_;                 // all stories of the list
    std::vector<const Bookshelf::ShelfStory*> matchingStories_;  // the stories that match the filters, sorted
    std::vector<int> titleIds_;                                  // titles of all stories in the list
    std::size_t limit_ = DISPLAY_LIMIT;                          // how many stories are shown at most
    std::array<Cells, 2> cells_;  // the rows and the tiles that were created so far
};
