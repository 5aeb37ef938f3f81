/*
 * Opens the campaign popups. The list needs no data, while the popup of one campaign gets its
 * title and display mode right after opening.
 */
#include "rewards/bonuses/campaigns/campaigns.h"

#include "rewards/bonuses/campaigns/campaign_popup.h"
#include "shell/popups/common_popup_manager.h"

void Campaigns::ShowList() { CommonPopupManager::ShowPopup(CairnConfig::POPUP_CAMPAIGN_LIST); }

void Campaigns::ShowTitle(int titleId, DisplayMode mode) {
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_CAMPAIGN)
        ->Get<CampaignPopup>()
        ->ShowCampaignPopup(titleId, mode);
}
