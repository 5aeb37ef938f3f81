/*
 * Loads the tags, the recommended stories and each title's tag ids with one call, which callers of
 * Using share while it runs. Using passes the reply to Read and then sets isDone, and the getters
 * read from the same state.
 */
#include "shared/home/search_tag_dao.h"

#include "core/json/lenient_reader.h"
#include "core/json/number.h"
#include "shell/calls/common_web_request.h"
#include "state/user/reader_state.h"

namespace {

struct SearchTags {
    bool isDone = false;
    std::weak_ptr<void> call;  // not expired while a call is running
    int answered = 0;          // number of finished calls, including failed ones
    std::vector<SearchTagDto::Tag> tags;
    std::vector<int> recommendGstoryIdList;
    std::map<int, std::vector<int>> titleAndTagList;
};
ReaderState<SearchTags> state;  // per reader, because it has recommendations for them

// Skips zeros and repeated ids and keeps the order of first appearance: [5, 0, 7, 5] gives 5, 7. A
// missing value or one that isn't a list gives no ids.
std::vector<int> ReadIds(const Json::Value* list) {
    std::vector<int> ids;
    if (!list || !list->is_array()) return ids;
    for (const Json::Value& element : list->get_array()) {
        const int id = Json::To<int>(element);
        if (id != 0 && std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
    }
    return ids;
}

void Read(const Json::Value& data) {
    const Json::Object& reply = data.get_object();
    state->tags = Json::ValidRecords<SearchTagDto::Tag>(data, "tags");
    state->recommendGstoryIdList = ReadIds(reply.if_contains("recommend_gstory_list"));
    const Json::Value* found = reply.if_contains("title_and_tag_list");
    const Json::Object* titles = found ? Json::MembersOf(*found) : nullptr;
    // Here the tags and recommendations are already replaced, while the tag ids by title stay as
    // they were.
    if (!titles) return;
    state->titleAndTagList.clear();
    for (const auto& [title, tags] : *titles)
        state->titleAndTagList.try_emplace(Json::Number(std::string(title)), ReadIds(&tags));
}

}  // namespace

Task<> SearchTagDao::Using(bool loading) {
    // Remembers the count from before the wait. If it has changed afterwards, a call has ended
    // meanwhile, and this caller returns even if that call failed, rather than sending another
    // one.
    const int answered = state->answered;
    while (!state->call.expired()) co_await NextFrame{};
    if (state->isDone || state->answered != answered) co_return;
    // Only this coroutine owns the pointer, so `state->call` expires however the coroutine ends,
    // and those who wait go on.
    const auto call = std::make_shared<int>();
    state->call = call;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_SEARCH_TAGS, {}, loading);
    // Must come before the check of the reply, so that failed calls count too.
    ++state->answered;
    if (!data || !data->is_object()) co_return;
    Read(*data);
    state->isDone = true;
}

void SearchTagDao::Reset() { state->isDone = false; }

const std::vector<SearchTagDto::Tag>& SearchTagDao::Tags() { return state->tags; }
const std::vector<int>& SearchTagDao::RecommendGstoryIdList() { return state->recommendGstoryIdList; }

// Follows the order of the title's ids, not that of the tags. Ids without a matching tag add
// nothing.
std::vector<SearchTagDto::Tag> SearchTagDao::GetTitleTagList(int titleId) {
    std::vector<SearchTagDto::Tag> found;
    const auto title = state->titleAndTagList.find(titleId);
    if (title == state->titleAndTagList.end()) return found;
    for (const int id : title->second)
        std::ranges::copy_if(state->tags, std::back_inserter(found),
                             [id](const auto& tag) { return tag.m_search_tag_id == id; });
    return found;
}
