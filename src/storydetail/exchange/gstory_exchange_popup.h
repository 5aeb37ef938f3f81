// Asks how to get a whole story: with a coupon, for points or, for members, with one of their tickets. Others
// open it with StoryDetail::ShowStoryExchange.
#pragma once

#include "platform/ui/ui.h"
#include "state/master/stories.h"

class GstoryExchangePopup : public Component {
public:
    void SetData(int gstoryId);

    void OnPointButton();
    void OnTicketButton();
    void OnCloseButton();

private:
    Task<> Sell();
    bool TakesTickets() const;
    int DeliveryItem() const;  // that is sent with the story; 0 for none
    void Fill();
    Task<> ShowExchangePopup();

    int gstoryId_ = 0;
    Json::Shared<MGstoryDto> mGstoryDto_;
    bool isAsking_ = false;  // the server, what the story is called among the things for points
};
