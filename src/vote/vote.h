// What other screens may ask of the votes.
//
//     SessionData::Set(SessionDataKey::VOTE_ID, id);
//     CommonSceneManager::Go(SceneName::VoteHomeScene);
#pragma once

namespace Vote {

// The reader's tickets have changed elsewhere: the vote's home, if it is open, asks for their number.
void TicketsChanged();

}  // namespace Vote
