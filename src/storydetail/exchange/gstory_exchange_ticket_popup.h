// The popup that exchanges a member's ticket for a story.
#pragma once

#include "interfaces/storydetail.h"
#include "platform/ui/ui.h"
#include "state/master/stories.h"
#include "storydetail/exchange/vote_tickets.h"

class GstoryExchangeTicketPopup : public Component {
public:
    void SetData(int gstoryId, StoryDetail::ExchangeItem item);  // shows the story; call it after opening

    void OnExchangeButton();
    void OnCloseButton();

private:
    // The status in the server's reply. kUsed: the reader got the story for a ticket. kLimit: the plan's
    // limit of stories is reached. kUsedBefore: the reader already has the story. kNotForMembers: monthly
    // plans exclude the story.
    enum Status { kUsed, kLimit, kUsedBefore, kNotForMembers, kUnknown };

    void SetText();
    Task<> UseTicket();
    Task<> ExecTicketUseApi(Json::Object address);
    Task<> ShowResult(int status, Json::Object address);
    void LogPurchase();
    Task<> Close();

    int gstoryId_ = 0;
    Json::Shared<MGstoryDto> gstoryDto_;
    StoryDetail::ExchangeItem item_;
    VoteTickets tickets_;
};
