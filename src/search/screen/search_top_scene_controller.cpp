/*
 * Runs one search at a time as a task and tells its listeners through events how it ended. The
 * event carries the request and not the results: a listener looks these up in the cache of
 * SearchResultDao with the same request.
 */
#include "search/screen/search_top_scene_controller.h"

#include "platform/scene/component_types.h"
#include "shared/home/search_tag_dao.h"
#include "shell/calls/event_log.h"

namespace SearchTop {

Task<> SearchTopSceneController::LoadTags() {
    co_await SearchTagDao::Using();
    OnTagsLoaded.Fire();
}

void SearchTopSceneController::Search(const std::string& search_words,
                                      const SearchResultDao::SortOrderPair& orders,
                                      SearchResultDto::Category category) {
    // Comes before the check for words, so that an empty search also stops the running one.
    // Otherwise its results could still arrive after OnSearchError.
    searchTask_.Stop();
    SearchResultDto::Send search{.category = category,
                                 .sort_type = orders.sortType,
                                 .order_type = orders.orderType,
                                 .limit_max = SearchResultDao::_LIMIT_MAX_DEFAULT};
    search.SetWords(search_words);
    if (!search.HasWords()) return OnSearchError.Fire(category);
    const std::string params =
        fmt::format("|word={}|category={}|", search.org_search_words(), EnumName(category));
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SEARCH, EventLogDao::CurrentScreenName(), "", "",
                                     params));
    searchTask_ = Start(Run(std::move(search)));
}

// Takes the request by value, because the coroutine outlives the local variable in Search.
Task<> SearchTopSceneController::Run(SearchResultDto::Send search) {
    co_await SearchResultDao::Using(search, this);
    OnSearchComplete.Fire(search);
}

static const auto type = ComponentType<SearchTopSceneController>("SearchTop.SearchTopSceneController");

}  // namespace SearchTop
