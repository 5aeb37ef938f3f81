// The results of a search: ten at first, and ten more whenever the reader scrolls to the end. While the list
// of stories is empty, it recommends stories.

#include "interfaces/storydetail.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"
#include "search/screen/result_row.h"
#include "search/screen/search_top_scene_controller.h"
#include "shared/home/search_tag_dao.h"
#include "shared/story/recommended_story.h"
#include "shell/calls/event_log_config.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/main_scroll_observer.h"

namespace SearchTop {
namespace {

using enum SearchResultDto::Category;

constexpr struct {
    const char *header, *none;
} kTexts[] = {{"", ""},
              {"タイトル", "条件に合うタイトルがありません"},
              {"ストーリー", "条件に合うストーリーがありません"},
              {"キャラ", "条件に合うキャラがありません"}};

class SearchTopResultListContainer : public Component {
public:
    void Clear() {
        loading_.Stop();
        Get<MainScrollObserver>()->Reset();
        send_.reset();
        isOver_ = false;
        listCount_ = 0;
        for (Object* row : rows->Children())
            if (!row->Get<Template>()) row->DestroyNow();
        ShowEmpty(false);
        Get<ScrollView>()->ResetPosition();
    }

    Ref<Object> rows;  // the table with the results; the table around it also has the header
    Ref<Label> header;
    Ref<Object> recommend;  // contains "BannerGrid" and, for a search without results, "recommendEmptyLabel"
    Ref<Object> empty;      // a label for a search without results and recommendations

protected:
    void OnCreate() override {
        SetText(*recommend, "ContentHeader/Label", "最近読んだストーリーからおすすめ");
        auto& searches = *SearchTopSceneController::Singleton();
        searches.OnSearchComplete.Add(this, [this](const auto& search) { LineUp(search); });
        searches.OnSearchError.Add(this, [this](auto category) {
            category_ = category;
            Clear();
        });
        searches.OnTagsLoaded.Add(this, [this] {
            if (!send_) ShowEmpty(false);
        });
        GetOrAdd<MainScrollObserver>()->OnScrollDown.Add(this, [this] {
            if (send_ && !loading_.IsRunning()) loading_ = Start(ReadMore());
        });
        ShowEmpty(false);
    }

private:
    void LineUp(const SearchResultDto::Send& search) {
        category_ = search.category;
        Clear();
        send_ = search;
        // If the search has failed, the cache has no page for it. Then nothing is loaded until the reader
        // pulls the list.
        if (SearchResultDao::_Stocker->GetRange(search)) loading_ = Start(ReadMore());
    }

    // Loads pages until one has results that are in the catalogue, or until there are no more.
    Task<> ReadMore() {
        for (int added = 0; send_ && !isOver_ && added == 0;) {
            co_await SearchResultDao::Using(*send_, this);
            const auto page = SearchResultDao::_Stocker->GetRange(*send_);
            if (!page) co_return;  // after a failure, the reader can pull the list again
            isOver_ = page->empty();
            send_->limit_min += SearchResultDao::_LIMIT_MAX_DEFAULT;
            added = AddRows(*page);
        }
        ShowEmpty(true);
    }

    int AddRows(const SearchDataStocker::Page& page) {
        int added = 0;
        for (const SearchResultDto::Result& result : page) {
            Object& row = *rows->First<Template>()->Make(rows.Get());
            if (FillResult(row, result, category_))
                ++added;
            else
                row.DestroyNow();
        }
        listCount_ += added;
        return added;
    }

    void ShowEmpty(bool hasSearched) {
        const bool isEmpty = listCount_ == 0;
        const bool isRecommending = isEmpty && category_ == gstory && FillRecommended();
        const auto& texts = kTexts[static_cast<std::size_t>(category_)];
        recommend->SetShown(isRecommending);
        SetText(*recommend, "recommendEmptyLabel", texts.none);
        SetShown(*recommend, "recommendEmptyLabel", hasSearched);
        recommend->Get<Table>()->Reposition();
        empty->Get<Label>()->SetText(texts.none);
        empty->SetShown(isEmpty && hasSearched && !isRecommending);
        header->SetText(texts.header);
        header->Host().SetShown(hasSearched);
        rows->Get<Table>()->Reposition();
        rows->Parent()->Get<Table>()->Reposition();
    }

    bool FillRecommended() {
        Object& grid = *recommend->Child("BannerGrid");
        if (grid.ChildCount() > 0) return true;
        for (const int id : SearchTagDao::RecommendGstoryIdList()) {
            Object* banner = MakeRecommendedStory(grid, id);
            if (!banner) continue;
            banner->Get<Button>()->tap.Add(
                [id] { StoryDetail::Show(id, EventLogConfig::ROUTE_SEARCH_TOP_RESULT_LIST_CONTAINER); });
        }
        grid.Get<Grid>()->Reposition();
        return grid.ChildCount() > 0;
    }

    SearchResultDto::Category category_ = SearchResultDto::Category::gstory;
    std::optional<SearchResultDto::Send> send_;  // the next page to load; nothing if there is no search
    bool isOver_ = false;
    int listCount_ = 0;
    TaskHandle loading_;
};

const auto type = ComponentType<SearchTopResultListContainer>("SearchTop.SearchTopResultListContainer")
                      .Field("rows", &SearchTopResultListContainer::rows)
                      .Field("header", &SearchTopResultListContainer::header)
                      .Field("recommend", &SearchTopResultListContainer::recommend)
                      .Field("empty", &SearchTopResultListContainer::empty);

}  // namespace
}  // namespace SearchTop
