// Runs the searches, and sends events when they end. A new search cancels a search that is still running.
#pragma once

#include "platform/scene/event.h"
#include "platform/scene/scene_singleton.h"
#include "search/data/search_result_dao.h"

namespace SearchTop {

class SearchTopSceneController : public Component, public SceneSingleton<SearchTopSceneController> {
public:
    Event<> OnTagsLoaded;                                  // the form can show the tags now
    Event<const SearchResultDto::Send&> OnSearchComplete;  // a search has ended, also after a failure
    Event<SearchResultDto::Category> OnSearchError;        // the reader has entered nothing to search for

    // Starts a search, unless there are no words.
    void Search(const std::string& search_words, const SearchResultDao::SortOrderPair& orders,
                SearchResultDto::Category category);

protected:
    void OnEnable() override { Start(LoadTags()); }

private:
    Task<> LoadTags();
    Task<> Run(SearchResultDto::Send search);

    TaskHandle searchTask_;
};

}  // namespace SearchTop
