// Popup with a title's campaigns. Each campaign opens the web page of its item, where the reader may enter
// the address to send it to.
#pragma once

#include "interfaces/bonuses.h"
#include "platform/ui/ui.h"

class CampaignPopup : public Component {
public:
    void ShowCampaignPopup(int titleId, Campaigns::DisplayMode mode);
    void OpenItemPage(const std::string& page) { Start(ShowItemPage(page)); }
    void OnCloseButton();

private:
    Task<> GetCampaignInfo(int titleId, Campaigns::DisplayMode mode);
    void OnTapCampaign(int campaignId);
    Task<> ShowItemPage(std::string page);
};
