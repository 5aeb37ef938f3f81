// Texts for the vote event that the home data describes in HomeData().mVoteEventDto.
#pragma once

#include "core/json/field.h"
#include "state/user/reader_state.h"

struct VoteEventTexts : Json::Record {
    std::string ticket = Needed("vote_ticket_text");
    std::string message = Needed("vote_message_text");  // for readers who haven't voted yet
    std::string explanation = Needed("vote_explanation_text");
    std::string history = Needed("vote_history_text");
    std::string vote = Needed("vote_text");  // a verb
    std::string confirm = Needed("vote_confirm_text");
};
inline ReaderState<VoteEventTexts> voteEventTexts;  // empty if there is no vote event
