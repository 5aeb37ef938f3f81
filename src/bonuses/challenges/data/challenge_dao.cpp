/*
 * Loads the reader's open and cleared challenges into state that the challenge popup reads. Each
 * call empties its own list before asking the server, so after a failure that list is empty, while
 * the counts and the time stay as they were.
 */
#include "bonuses/challenges/data/challenge_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"

Task<bool> ChallengeListDao::Using(ChallengeKind kind) {
    const bool isLimited = kind == ChallengeKind::Limited;
    auto& list = isLimited ? challenges->limitedChallengeList : challenges->normalChallengeList;
    list.clear();
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_CHALLENGE_LIST,
                                                           {{"challenge_type", isLimited ? 1 : 0}});
    if (!data) co_return false;
    list = Json::ValidRecords<ChallengeListDto>(*data, "challenge_list");
    Json::Reader reply(*data, "challenges");
    reply.Nullable("now_time").Into(challenges->nowTime);
    reply.Nullable("clear_challenge_count").Into(challenges->clearChallengeCount);
    // Only the normal and the cleared challenges bring this count; a reply with limited ones
    // leaves it alone.
    if (!isLimited) reply.Nullable("new_clear_challenge_count").Into(challenges->newClearChallengeCount);
    co_return true;
}

Task<bool> ClearChallengeListDao::Using() {
    clearedChallengeList->clearChallengeList.clear();
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_CLEAR_CHALLENGE_LIST);
    if (!data) co_return false;
    clearedChallengeList->clearChallengeList =
        Json::ValidRecords<ClearChallengeListDto>(*data, "clear_challenge_list");
    Json::Reader reply(*data, "cleared challenges");
    // The count belongs to `challenges`, not to the cleared list, so both calls update the same
    // value.
    reply.Nullable("new_clear_challenge_count").Into(challenges->newClearChallengeCount);
    co_return true;
}
