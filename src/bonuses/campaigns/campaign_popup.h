// Popup with a title's campaigns. Each campaign opens the web page of its item, where the reader may enter
// the address to send it to.
#pragma once

#include "interfaces/bonuses.h"
#include "platform/ui/ui.h"

class CampaignPopup : public Component {
public:
    void ShowCampaignPopup(int titleId, Campaigns::DisplayMode mode);  // lists the title's campaigns
    // Shows the web page of a campaign's item.
    void OpenItemPage(const std::string& page) { Start(ShowItemPage(page)); }
    void OnCloseButton();

private:
    Task<> GetCampaignInfo(int titleId, Campaigns::DisplayMode mode);  // loads and lists the campaigns
    void OnTapCampaign(int campaignId);  // shows the page of the campaign's item
    // Shows an item's page. If the reader enters an address there, sends it to the server.
    Task<> ShowItemPage(std::string page);
};
