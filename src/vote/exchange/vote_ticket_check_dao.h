// How many of a vote's tickets the reader gets for a heart. Fields that a reply omits keep their values,
// unless they belong to another vote. Main thread only.
#pragma once

#include "platform/scene/task.h"
#include "state/user/reader_state.h"

struct VoteTicketCheckDao {
    int voteId = 0;
    std::string name;             // name of the tickets
    int ticketExchangeRatio = 0;  // tickets for one heart; 0: unknown
    std::string imageFileName;    // picture for the popup that sells the tickets

    static Task<bool> Using(int voteId);  // loads the data; false if the call failed
};
inline ReaderState<VoteTicketCheckDao> voteTicketCheck;
