// What the popups of a vote have in common: votes among all are pink, those within a group purple.
#pragma once

#include "platform/ui/ui.h"
#include "vote/data/vote_select_number_dao.h"

namespace VoteLook {

inline const Color kPink = Color::Parse("e52a90").value(), kPurple = Color::Parse("8346e2").value();

std::string Number(int count);  // "1,234"

// The colour and the name of the ranking on "TitleBackground" with its "Label", and on the main button.
void ShowRanking(const Object& popup, const Object& button);
// What so many tickets are worth: "Votes" has a row for the group, where there is one, and one for all.
void ShowVotes(const Object& popup, int tickets);

// Nobody can vote now: says so, and leaves for the home or for the vote's home. Nothing happens before a vote
// has begun.
void LeaveClosedVote(VoteStatus status);

}  // namespace VoteLook
