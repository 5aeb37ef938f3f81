// A list of the bookshelf, as rows or as tiles. It shows 20 stories at first, and 20 more when the reader
// scrolls to its end.
#pragma once

#include "bookshelf/query/shelf_query.h"
#include "platform/ui/ui.h"

class ShelfPage : public Component {
public:
    static constexpr std::size_t DISPLAY_LIMIT = 20;

    Bookshelf::TAB tab{};
    Bookshelf::Choices choices;

    // Loads all stories of the list from BookshelfDao or, for bought stories, from UserRepository.
    void Fill();
    // Shows only the stories that match `choices` and the text in the search field. Call it when `choices`
    // have changed.
    void Filter(const std::string& search);

    bool HasMore() const { return limit_ < matchingStories_.size(); }
    void ShowMore();

    const std::vector<int>& TitleIds() const { return titleIds_; }

protected:
    void OnCreate() override;

private:
    using Cells = boost::unordered_flat_map<int, Ref<Object>>;  // key: the story's ID

    bool HasTitle(int title) const { return std::ranges::count(titleIds_, title) > 0; }
    void ShowCells();
    Object& CellOf(const Bookshelf::ShelfStory& story);
    Object& CellContainer(Bookshelf::LAYOUT_TYPE layout) const;
    void UpdateEmptyMessage(const std::string& search);

    std::vector<Bookshelf::ShelfStory> stories_;
    std::vector<const Bookshelf::ShelfStory*> matchingStories_;
    std::vector<int> titleIds_;
    std::size_t limit_ = DISPLAY_LIMIT;
    std::array<Cells, 2> cellsByLayout_;  // rows and tiles that were created so far
};
