// The campaigns of a title. Each leads to the page of its item, where the reader may say where to send it.
#pragma once

#include "bonuses/campaigns.h"
#include "platform/ui/ui.h"

class CampaignPopup : public Component {
public:
    void ShowCampaignPopup(int titleId, Campaigns::DisplayMode mode);
    void OpenPage(const std::string& page);  // of an item: it may ask where to send that
    void OnCloseButton();

private:
    Task<> GetCampaignInfo(int titleId, Campaigns::DisplayMode mode);
    void OnTapCampaign(int campaignId);
    Task<> RegistDeliveryItem();
};
