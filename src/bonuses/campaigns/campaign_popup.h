// The campaigns of a title. Each leads to the page of its item, where the reader may say where to send it.
#pragma once

#include "interfaces/bonuses.h"
#include "platform/ui/ui.h"

class CampaignPopup : public Component {
public:
    void ShowCampaignPopup(int titleId, Campaigns::DisplayMode mode);
    void OpenPage(const std::string& page) { Start(FollowPage(page)); }
    void OnCloseButton();

private:
    Task<> GetCampaignInfo(int titleId, Campaigns::DisplayMode mode);
    void OnTapCampaign(int campaignId);
    Task<> FollowPage(std::string page);  // of an item: it may ask where to send that
};
