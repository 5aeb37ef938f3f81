// The popup that exchanges a member's ticket for a story.
#pragma once

#include "interfaces/storydetail.h"
#include "platform/ui/ui.h"
#include "state/master/stories.h"
#include "storydetail/exchange/vote_tickets.h"

class GstoryExchangeTicketPopup : public Component {
public:
    void SetData(int gstoryId, StoryDetail::ExchangeItem item);

    void OnExchangeButton();
    void OnCloseButton();

private:
    // The status in the server's reply. kUsedBefore: the reader already has the story.
    enum Status { kUsed, kLimit, kUsedBefore, kNotForMembers, kUnknown };

    void SetText();
    Task<> UseTicket();
    Task<> ExecTicketUseApi(Json::Object address);
    Task<> TellResult(int status, Json::Object address);
    void ReportUse();
    Task<> Close();

    int gstoryId_ = 0;
    Json::Shared<MGstoryDto> gstoryDto_;
    StoryDetail::ExchangeItem item_;  // details of the purchase
    VoteTickets tickets_;
};
