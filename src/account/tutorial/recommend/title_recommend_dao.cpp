/*
 * Keeps one question per reader state and loads it at most once until Reset(). The mark isDone is
 * set only after a valid reply, so a failed call can simply be repeated.
 */
#include "account/tutorial/recommend/title_recommend_dao.h"

#include "shell/calls/common_web_request.h"
#include "state/user/reader_state.h"

namespace {

struct State {
    bool isDone = false;
    TitleRecommendInfoDao question;
};
ReaderState<State> state;

}  // namespace

Task<> TitleRecommendDao::Using(int questionId) {
    if (state->isDone) co_return;
    Json::Object fields;
    if (questionId != 0) fields["m_title_recommend_question_id"] = questionId;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_TITLE_RECOMMEND, fields);
    if (!data) co_return;
    Json::Reader reply(*data, "title_recommend");
    std::optional<TitleRecommendInfoDao> question;
    reply.Nullable("title_recommend_info", Json::Rule::OrBlank).Into(question);
    if (!reply.Ok()) co_return;
    if (question) state->question = std::move(*question);
    state->isDone = true;
}

// Clears only the mark: Question() returns the old question until another one has been loaded.
void TitleRecommendDao::Reset() { state->isDone = false; }
const TitleRecommendInfoDao& TitleRecommendDao::Question() { return state->question; }
