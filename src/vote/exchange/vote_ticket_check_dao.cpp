/*
 * Loads a vote's exchange rate and ticket details into voteTicketCheck, and the reader's ticket
 * count into voteHome.
 */
#include "vote/exchange/vote_ticket_check_dao.h"

#include "core/json/field.h"
#include "shell/calls/common_web_request.h"
#include "vote/data/vote_home_dao.h"

Task<bool> VoteTicketCheckDao::Using(int voteId) {
    // Resets the rate to 0 before the request, so that after a failed call VoteTicketPopup can't
    // offer another vote's rate.
    if (voteTicketCheck->voteId != voteId) *voteTicketCheck = {.voteId = voteId};
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_VOTE_TICKET_CHECK, {{"vote_id", voteId}});
    if (!data) co_return false;
    Json::Reader reply(*data, "vote ticket check");
    reply.Nullable("exchange_ratio").Into(voteTicketCheck->ticketExchangeRatio);
    reply.Nullable("total_ticket").Into(voteHome->totalTicketCount);
    reply.Nullable("image_file_name").Into(voteTicketCheck->imageFileName);
    reply.Nullable("name").Into(voteTicketCheck->name);
    co_return true;
}
