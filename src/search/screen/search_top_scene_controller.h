// Runs the searches of the search page, and tells those who show them. Of two searches at once the last one
// counts.
#pragma once

#include "platform/scene/event.h"
#include "platform/scene/scene_singleton.h"
#include "search/data/search_result_dao.h"

namespace SearchTop {

class SearchTopSceneController : public Component, public SceneSingleton<SearchTopSceneController> {
public:
    Event<> OnTagsLoaded;
    Event<const SearchResultDto::Send&> OnSearchComplete;  // whether it went well or not
    Event<SearchResultDto::Category> OnSearchError;        // there was nothing to search for

    void Search(const std::string& search_words, const SearchResultDao::SortOrderPair& orders,
                SearchResultDto::Category category);

protected:
    void OnEnable() override { Start(LoadTags()); }

private:
    Task<> LoadTags();
    Task<> Run(SearchResultDto::Send search);

    TaskHandle searching_;
};

}  // namespace SearchTop
