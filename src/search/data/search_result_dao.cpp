/*
 * Fetches one page of search results and stores it in _Stocker, where callers pick it up
 * afterwards. Searches without words and pages already in the cache end at once, with neither
 * request nor log.
 */
#include "search/data/search_result_dao.h"

#include "core/json/lenient_reader.h"
#include "search/texts.h"
#include "shell/calls/common_web_request.h"
#include "shell/calls/reports.h"

namespace {

// Names of the lists in the reply, by category.
constexpr const char* kLists[] = {"", "title_list", "gstory_list", "chara_list"};

}  // namespace

// `page` is a copy, because the coroutine still needs it after the reply, when the caller's own
// may have changed.
Task<> SearchResultDao::Using(SearchResultDto::Send page, Ref<Component> owner) {
    if (!page.HasWords() || _Stocker->GetRange(page)) co_return;
    const int category = static_cast<int>(page.category);
    if (page.limit_min == 0 && owner) {  // logs a search only with its first page
        const std::string line = fmt::format(Message::TapSearchWord, category, page.org_search_words());
        owner->Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::TAPLOG));
    }
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_SEARCH_RESULT, page.ToDic());
    const Json::Object* reply = data ? Json::MembersOf(*data) : nullptr;
    // Nothing is stored here, so the same page can be requested again later.
    if (!reply) co_return;
    const Json::Value* list = reply->if_contains(kLists[category]);
    _Stocker->Add(page, Json::ValidRecords<SearchResultDto::Result>(list ? *list : Json::Value(), "list"));
}
