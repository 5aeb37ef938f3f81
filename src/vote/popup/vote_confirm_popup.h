// Repeats what the reader is about to send, sends it, and thanks them.
#pragma once

#include "core/json/json.h"
#include "platform/ui/ui.h"

class VoteConfirmPopup : public Component {
public:
    enum VoteStatus { Insufficient, Success, NotVote, NotPost };  // the server's answer

    static Task<> ShowConfirmPopup(int charaId, int voteId, int ticketCount);  // until it is closed

    void OnSendButton();
    void OnCloseButton();

private:
    struct Answer {
        int status, needTicket;
        bool Take(const Json::Value& reply);
    };

    void SetLayout();
    Task<> Send();
    Task<std::optional<Answer>> Post();  // none: nothing was taken, and the reader has been told why
    Task<> ShowResult(Answer answer);

    int voteCharaId_ = 0, voteId_ = 0, ticketCount_ = 0;
    bool isDone_ = false;  // sent: until it is laid out again
    TaskHandle sending_;
};
