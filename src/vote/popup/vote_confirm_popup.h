// Popup that asks for confirmation of a vote, sends it, and thanks the reader.
#pragma once

#include "core/json/json.h"
#include "platform/ui/ui.h"

class VoteConfirmPopup : public Component {
public:
    // The server's answer to a vote. Insufficient: too few tickets. Success: the vote counts. NotVote: the
    // event is over. NotPost: voting isn't open now.
    enum VoteStatus { Insufficient, Success, NotVote, NotPost };

    static Task<> ShowConfirmPopup(int charaId, int voteId, int ticketCount);  // ends when the popup closes

    void OnSendButton();
    void OnCloseButton();

private:
    struct Answer {
        int status, needTicket;  // `status`: a VoteStatus
        bool Read(const Json::Value& reply);
    };

    void SetLayout();
    Task<> SendAndShowAnswer();
    // Returns nothing if the call failed or the answer is incomplete; the reader has been told.
    Task<std::optional<Answer>> SendVote();
    Task<> ShowResult(Answer answer);

    int voteCharaId_ = 0, voteId_ = 0, ticketCount_ = 0;
    bool isDone_ = false;  // the vote was sent
    TaskHandle sendTask_;
};
