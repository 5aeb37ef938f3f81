// Texts for the vote event that the home data describes in HomeData().mVoteEventDto.
#pragma once

#include "core/json/field.h"
#include "state/user/reader_state.h"

struct VoteEventTexts : Json::Record {
    std::string ticket = Needed("vote_ticket_text");    // what the event's tickets are called
    std::string message = Needed("vote_message_text");  // for readers who haven't voted yet
    std::string explanation = Needed("vote_explanation_text");
    std::string history = Needed("vote_history_text");  // what past votes are called
    std::string vote = Needed("vote_text");             // the verb for voting, for example on buttons
    std::string confirm = Needed("vote_confirm_text");  // the question before a vote
};
inline ReaderState<VoteEventTexts> voteEventTexts;  // empty until there is a vote event
