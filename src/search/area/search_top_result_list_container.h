// The results of a search: ten at first, and ten more whenever the reader pulls them to their end. Where
// there are none it recommends stories.
#pragma once

#include "platform/ui/lists/scroll_view.h"
#include "search/area/search_top_scene_controller.h"

namespace SearchTop {

class SearchTopResultListContainer : public Component {
public:
    void Clear();

    Ref<Object> rows;       // a table, in one with the header
    Ref<Label> header;      // what was searched for
    Ref<Object> recommend;  // with "BannerGrid" and, for a search without results, "recommendEmptyLabel"
    Ref<Object> empty;      // a label

protected:
    void OnCreate() override;

private:
    void LineUp(const SearchResultDto::Send& search);
    Task<> ReadMore();
    int AddRows(const SearchDataStocker::Page& page);
    void ShowEmpty(bool hasSearched);
    bool FillRecommended();

    SearchResultDto::Category category_ = SearchResultDto::Category::gstory;
    std::optional<SearchResultDto::Send> Send_;  // the page to show next; none before the first search
    bool isOver_ = false;
    int ListCount_ = 0;
    TaskHandle loading_;
};

}  // namespace SearchTop
