// Vote tickets that come with some purchases. The reader is told of them when the purchase's popup closes.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct VoteTickets : Json::Record {
    std::string ticketName = Needed("ticket_name");
    int ticketNumber = Needed("ticket_number");  // how many

    void ReadFrom(const Json::Value& reply);  // reads the tickets from a purchase's reply, if it has any
    Task<> Announce() const;                  // tells the reader, and waits until the message is closed
};
