// Histories for web pages. Each lists what a reader has got or spent of one kind, such as votes.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample::History {

inline constexpr char kVotes[] = "votes", kVoteTickets[] = "vote_tickets";
std::string AffectionHistoryName(int person);

// Adds a line to a history. If the last line is from today and has the same text, `count` is added to it.
void AddLine(Request& request, std::string_view history, std::string_view text, int count);

}  // namespace Sample::History
