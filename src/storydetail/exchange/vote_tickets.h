// Tickets for votes, which some purchases bring along: the reader is told of them when the popup closes.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct VoteTickets : Json::Record {
    std::string ticketName = Needed("ticket_name");
    int ticketNumber = Needed("ticket_number");

    void Take(const Json::Value& reply);  // its "get_vote_ticket", where it has one
    Task<> Announce() const;              // waits until the reader has read it
};
