// Texts for the vote event that the home data describes in HomeData().mVoteEventDto.
#pragma once

#include "core/json/field.h"
#include "state/user/reader_state.h"

struct VoteEventTexts : Json::Record {
    std::string ticket = Needed("vote_ticket_text");    // name of the event's tickets
    std::string message = Needed("vote_message_text");  // shown to readers who haven't voted yet
    std::string explanation = Needed("vote_explanation_text");
    std::string history = Needed("vote_history_text");  // name for past votes
    std::string vote = Needed("vote_text");             // the verb for voting, for example on buttons
    std::string confirm = Needed("vote_confirm_text");  // the question before a vote
};
inline ReaderState<VoteEventTexts> voteEventTexts;  // empty until there is a vote event
