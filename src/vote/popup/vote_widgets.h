// Parts that a vote's popups share. Votes in the ranking of all characters are pink, those in a group purple.
#pragma once

#include "platform/ui/ui.h"
#include "vote/data/vote_select_number_dao.h"

namespace VoteWidgets {

inline const Color kPink = Color::Parse("e52a90").value(), kPurple = Color::Parse("8346e2").value();

std::string FormatNumber(int count);  // such as "1,234"

// Shows the name of the ranking in which the vote counts, and gives the popup's title and `button` its
// colour.
void ShowRankingName(const Object& popup, const Object& button);
// Shows how many votes these tickets give in the ranking of all characters and, when voting in a group, also
// in the group's ranking.
void ShowVotes(const Object& popup, int tickets);

// Tells the reader that they can't vote now, and opens the home screen or the vote's main screen. Does
// nothing if the vote hasn't begun.
void LeaveClosedVote(VoteStatus status);

}  // namespace VoteWidgets
