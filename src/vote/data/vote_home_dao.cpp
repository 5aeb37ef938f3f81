/*
 * Loads the vote, its comments and the reader's ticket count into the shared voteHome. Replies are
 * read field by field into the existing data, so a failed call leaves earlier values in place.
 * Using has to have loaded a vote before LoadComments, which takes the vote's ID from it without a
 * check.
 */
#include "vote/data/vote_home_dao.h"

#include "core/json/field.h"
#include "core/storage/session_data.h"
#include "platform/log.h"
#include "shell/calls/common_web_request.h"

Task<bool> VoteHomeDao::Using() {
    const int voteId = SessionData::Get<int>(SessionDataKey::VOTE_ID);
    // Clears the old vote before the request, so that fields missing from the reply can't mix two
    // votes. An ID of 0 names no particular vote and clears nothing.
    if (voteId != 0 && voteHome->vote && voteHome->vote->mVoteId != voteId) *voteHome = {};
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_VOTE_HOME, {{"m_vote_id", voteId}});
    if (!data) co_return voteHome->vote.has_value();
    Json::Reader reply(*data, "vote home");
    using enum Json::Rule;
    reply.Nullable("vote_event", OrBlank).Into(voteHome->vote);
    reply.Nullable("image_info", OrBlank).Into(voteHome->images);
    reply.Nullable("banner_list", IfFits).Into(voteHome->banners);
    reply.Nullable("news_topics_list", IfFits).Into(voteHome->news);
    reply.Nullable("help_list", IfFits).Into(voteHome->help);
    reply.Nullable("recently_vote_info_list", IfFits).Into(voteHome->recentVotes);
    reply.Nullable("fever_info", OrBlank).Into(voteHome->fever);
    reply.Nullable("total_ticket").Into(voteHome->totalTicketCount);
    // A mismatch is only logged; the result still depends on whether a vote is present.
    if (!reply.Ok())
        Log::Error("総選挙ホーム画面データ取得失敗（インターフェースが異なる）: {}", reply.Error());
    co_return voteHome->vote.has_value();
}

Task<> VoteHomeDao::LoadComments() {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_VOTE_CHARA_COMMENT,
                                                           {{"vote_id", voteHome->vote->mVoteId}});
    if (!data) co_return;
    Json::Reader reply(*data, "vote comments");
    reply.Nullable("vote_chara_comment_list", Json::Rule::IfFits).Into(voteHome->comments);
}

Task<> VoteHomeDao::UpdateTicketNumber(int voteId) {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_VOTE_TICKET_NUMBER, {{"vote_id", voteId}});
    if (data) Json::Reader(*data, "vote tickets").Optional("ticket_count").Into(voteHome->totalTicketCount);
}

PaymentCheck VoteHomeDao::TicketPaymentCheck(int by, int voteId) {
    // The count is captured when the check is created, which must therefore happen before the
    // payment changes it.
    const auto find = [=, before = voteHome->totalTicketCount](const Json::Value& data) {
        // A reply without the count leaves `now` equal to `before`, which reads as no change.
        int now = before;
        Json::Reader(data, "vote tickets").Optional("ticket_count").Into(now);
        // The gain is passed with a minus sign: with 10 tickets before and 30 bought, a completed
        // payment compares 10, 40 and -30.
        return PaymentCheck::CompareBalance(before, now, -by);
    };
    return {CairnConfig::API_GET_VOTE_TICKET_NUMBER, {{"vote_id", voteId}}, find};
}
