// What the server gives for hearts. What a reply leaves out stays as it was for this vote. Main thread only.
#pragma once

#include "platform/scene/task.h"
#include "state/user/reader_state.h"

struct VoteTicketCheckDao {
    int voteId = 0;
    std::string name;             // of the tickets
    int ticketExchangeRatio = 0;  // tickets for a heart; 0: not known
    std::string imageFileName;

    static Task<bool> Using(int voteId);  // false when the server hasn't answered
};
inline ReaderState<VoteTicketCheckDao> voteTicketCheck;
