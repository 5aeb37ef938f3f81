// What a reader has got or spent of one kind, such as votes, for the web page that lists it.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample::History {

inline constexpr char kVotes[] = "votes", kVoteTickets[] = "vote_tickets";
std::string AffectionOf(int person);  // changes in a character's affection

// Adds a line. If the text was already noted on this day, `count` is added to that line.
void Note(Request& request, std::string_view history, std::string_view text, int count);

}  // namespace Sample::History
