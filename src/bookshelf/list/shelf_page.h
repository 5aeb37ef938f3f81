// One list of the bookshelf: its stories as rows or as tiles, twenty at first and twenty more at each end.
#pragma once

#include "bookshelf/query/shelf_query.h"
#include "platform/ui/ui.h"

class ShelfPage : public Component {
public:
    static constexpr std::size_t DISPLAY_LIMIT = 20;

    Bookshelf::TAB tab{};
    Bookshelf::Choices choices;

    // Takes the list as the server and the store have it now.
    void Fill();
    // After a change of the choices. `search` counts for all lists.
    void Filter(const std::string& search);

    bool HasMore() const { return limit_ < found_.size(); }
    void ShowMore();

    const std::vector<int>& Titles() const { return titles_; }  // of all its stories, in the server's order

protected:
    void OnCreate() override;

private:
    using Cells = boost::unordered_flat_map<int, Ref<Object>>;  // by their story

    bool HasTitle(int title) const { return std::ranges::count(titles_, title) > 0; }
    void ShowCells();
    Object& CellOf(const Bookshelf::ShelfStory& story);
    Object& Grid(Bookshelf::LAYOUT_TYPE layout) const;
    void ShowEmpty(const std::string& search);

    std::vector<Bookshelf::ShelfStory> stories_;
    std::vector<const Bookshelf::ShelfStory*> found_;  // in their order
    std::vector<int> titles_;
    std::size_t limit_ = DISPLAY_LIMIT;
    std::array<Cells, 2> cells_;  // of the rows and of the tiles that were shown so far
};
