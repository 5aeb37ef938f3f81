// What a reader has got or given of one kind, for the page that tells of it.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample::History {

inline constexpr char kVotes[] = "votes", kVoteTickets[] = "vote_tickets";
std::string OfPerson(int person);  // how fond they have grown

// The same again on the same day makes one line.
void Note(Request& request, std::string_view history, std::string_view text, int count);

}  // namespace Sample::History
