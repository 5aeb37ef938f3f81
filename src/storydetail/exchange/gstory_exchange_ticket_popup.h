// The popup that exchanges a member's ticket for a story.
#pragma once

#include "interfaces/storydetail.h"
#include "platform/ui/ui.h"
#include "state/master/stories.h"
#include "storydetail/exchange/vote_tickets.h"

class GstoryExchangeTicketPopup : public Component {
public:
    void SetData(int gstoryId, StoryDetail::ExchangeItem item);  // shows the story; call it after opening

    void OnExchangeButton();  // gets the story for a ticket
    void OnCloseButton();

private:
    // The status in the server's reply. kUsed: the reader got the story for a ticket. kLimit: the plan's
    // limit of stories is reached. kUsedBefore: the reader already has the story. kNotForMembers: monthly
    // plans exclude the story.
    enum Status { kUsed, kLimit, kUsedBefore, kNotForMembers, kUnknown };

    void SetText();      // shows how many stories the plan still includes
    Task<> UseTicket();  // asks for a postal address, if one is needed, then gets the story
    Task<> ExecTicketUseApi(Json::Object address);        // sends the request and shows the result
    Task<> ShowResult(int status, Json::Object address);  // `status`: a Status
    void LogPurchase();
    Task<> Close();  // announces vote tickets, then closes the popup

    int gstoryId_ = 0;                    // the story for sale
    Json::Shared<MGstoryDto> gstoryDto_;  // the story in the catalogue
    StoryDetail::ExchangeItem item_;      // details of the purchase
    VoteTickets tickets_;                 // vote tickets that came with the story
};
