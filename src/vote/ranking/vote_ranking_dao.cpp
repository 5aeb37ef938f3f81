/*
 * Loads the ranking of a vote into the shared `voteRanking` and looks up the part for a group.
 * Using sends the date of the ranking last seen, and Take merges the reply into what is already
 * there. The date is stored by the ranking screen, not here.
 */
#include "vote/ranking/vote_ranking_dao.h"

#include "core/json/field.h"
#include "core/storage/session_data.h"
#include "shell/calls/common_web_request.h"

namespace {

void Take(const Json::Value& data, VoteRankingMasterDao& ranking) {
    using enum Json::Rule;
    Json::Reader reply(data, "vote ranking");
    reply.Nullable("active_status").Into(ranking.activeStatus);
    reply.Optional("m_vote_id").Into(ranking.voteId);
    reply.Optional("latest_update_date").Into(ranking.latestUpdateDate);
    reply.Nullable("m_vote_chara", ObjectAsList).Into(ranking.charas);
    reply.Nullable("m_vote_group", ObjectAsList | IfFits).Into(ranking.groups);
    reply.Nullable("m_vote_title", ObjectAsList | IfFits).Into(ranking.titles);
    reply.Nullable("total_ranking").Into(ranking.totalRanking);
    if (const auto found = reply.Nullable("group_ranking", OrBlank)) {
        Json::Object groups;
        found.Into(groups);
        // Groups that are absent from a new `group_ranking` disappear, but without that field the
        // old rankings stay. JSON keys are text, so "7" becomes group 7.
        ranking.groupRankings.clear();
        for (const auto& [group, list] : groups)
            ranking.groupRankings[Json::To<int>(Json::Value(group))] =
                Json::To<VoteRankingMasterDao::Ranking>(list);
    }
}

}  // namespace

const VoteRankingMasterDao::Ranking& VoteRankingMasterDao::RankingOf(int group) const {
    // Static, because the function returns a reference that must outlive the call. A group without
    // a ranking gives this empty list.
    static const Ranking none;
    if (group == 0) return totalRanking;
    const auto found = groupRankings.find(group);
    return found == groupRankings.end() ? none : found->second;
}

// Deletes the data of another event. The date of the last update is also deleted, so that the server sends
// everything.
Task<bool> VoteRankingMasterDao::Using(int voteId) {
    constexpr auto kSeen = SessionDataKey::VOTE_RANKING_LATEST_UPDATE_DATE;
    if (voteRanking->voteId != voteId) {
        *voteRanking = {};
        SessionData::Delete(kSeen);
    }
    const auto seen = SessionData::Get<std::string>(kSeen);
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_VOTE_RANKING, {{"latest_update_date", seen}});
    if (data) Take(*data, *voteRanking);
    // A failed call still counts as success if this event's ranking was loaded earlier. Data of
    // another event was cleared above, so it can't pass for this one.
    co_return data || voteRanking->voteId != 0;
}
