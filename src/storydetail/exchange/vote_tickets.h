// Vote tickets that come with some purchases. The reader is told of them when the purchase's popup closes.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct VoteTickets : Json::Record {
    std::string ticketName = Needed("ticket_name");
    int ticketNumber = Needed("ticket_number");

    void Take(const Json::Value& reply);  // reads "get_vote_ticket", if the reply has it
    Task<> Announce() const;              // shows a message, and waits until it is closed
};
