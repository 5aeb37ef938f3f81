/*
 * Fetches the rankings with one request, keeps them in a shared state, and answers questions about
 * them by searching the stored lists. Using fills the state and then returns at once on further
 * calls, until Reset clears the flag. The getters copy or look up entries of whatever was stored
 * last.
 */
#include "home/ranking/ranking_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"

namespace {

struct State {
    bool isDone = false;
    RankingDao rankings;
};
RunState<State> state;

}  // namespace

RankingDao::List RankingDao::GetDtoList(int rangeType, int summaryType) const {
    List found;
    std::ranges::copy_if(rankings, std::back_inserter(found), [=](const RankingDto& each) {
        return each.rangeType == rangeType && each.summaryType == summaryType;
    });
    return found;
}

int RankingDao::GetCharaStory(int charaId) const {
    const auto found = std::ranges::find(charaStories, charaId, &RankingCharaStoryDto::charaId);
    return found == charaStories.end() ? 0 : found->storyId;
}

std::string RankingDao::GetStoryCaption(int storyId) const {
    const auto found = std::ranges::find(captions, storyId, &RankingStoryCaptionDto::storyId);
    return found == captions.end() ? "" : found->caption;
}

// A tie is decided by the average: 10 ratings at 4.5 rank above 10 at 4.0, and both rank above 9
// at 5.0. Two equal entries give false either way round, as sorting needs.
bool RankingDao::CompareCount(const RankingDto& a, const RankingDto& b) {
    return std::tie(a.ratingCount, a.ratingAverage) > std::tie(b.ratingCount, b.ratingAverage);
}

bool RankingDao::CompareAverage(const RankingDto& a, const RankingDto& b) {
    return std::tie(a.ratingAverage, a.ratingCount) > std::tie(b.ratingAverage, b.ratingCount);
}

Task<> RankingTabDao::Using() {
    if (state->isDone) co_return;
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_RANKING_TAB);
    // Without a reply the flag stays unset and the old lists stay in place, so the next call asks
    // again.
    if (!data) co_return;
    const Json::Object* reply = data->if_object();
    const Json::Value* ranking = reply ? reply->if_contains("ranking") : nullptr;
    const Json::Value lists = ranking ? *ranking : Json::Value();
    state->rankings = {
        .rankings = Json::ValidRecords<RankingDto>(lists, "ranking_list"),
        .charaStories = Json::ValidRecords<RankingCharaStoryDto>(lists, "ranking_chara_story"),
        .captions = Json::ValidRecords<RankingStoryCaptionDto>(lists, "ranking_story_caption")};
    state->isDone = true;
}

// Clears only the flag. The old lists can still be read until a later Using has its reply.
void RankingTabDao::Reset() { state->isDone = false; }
const RankingDao& RankingTabDao::Rankings() { return state->rankings; }
