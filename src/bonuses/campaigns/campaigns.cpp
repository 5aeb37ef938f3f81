/*
 * Lets other features open the campaign popups and hand over campaigns that they have already
 * received. The popups read the shared `campaignsAndCoupons`, so what StorePreview puts there
 * spares them a call.
 */
#include "bonuses/campaigns/box/news.h"
#include "bonuses/campaigns/campaign_popup.h"
#include "core/storage/prefs_data_key.h"
#include "interfaces/bonuses.h"
#include "shared/rewards/campaign_title_list_dao.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"

void Campaigns::ShowList() {
    CommonPopupManager::ShowPopup("Prefabs/Popup/CampaignListPopup");
    const std::string& latest = homeNotices->CampaignLatestDate;
    // Opening the list counts as seeing the newest campaign, for both keys.
    for (const char* key : {PrefsDataKey::NEW_DISPLAY_CAMPAIGN, PrefsDataKey::FOOTER_INFO_BADGE_DATE})
        PresentNews::MarkSeen(key, latest);
}

void Campaigns::ShowTitleCampaigns(int titleId, DisplayMode mode, const std::string& page) {
    auto* popup = CommonPopupManager::ShowPopup<CampaignPopup>("Prefabs/Popup/CampaignPopup");
    popup->ShowCampaignPopup(titleId, mode);
    if (!page.empty()) popup->OpenItemPage(page);
}

void Campaigns::StorePreview(const Json::Value& byTitle) {
    // A preview only fills an empty list, so it can't replace campaigns that are already there.
    if (campaignsAndCoupons->titles.empty()) campaignsAndCoupons->ReadCampaigns(byTitle);
}
