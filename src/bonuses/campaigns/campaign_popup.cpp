/*
 * Lists a title's campaigns as buttons, and opens the web page of an item, by a tap or directly
 * through OpenItemPage. The list and the page run as separate tasks, so a page can open while the
 * campaigns are still loading. After an address has been entered on the page, ShowItemPage
 * registers it and confirms this with another popup.
 */
#include "bonuses/campaigns/campaign_popup.h"

#include "bonuses/campaigns/texts.h"
#include "core/net/encrypt_utility.h"
#include "core/storage/session_data.h"
#include "interfaces/account.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/rewards/campaign_title_list_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/web/web_pages.h"
#include "shell/web/web_view_popup.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

using namespace SessionDataKey;
using Campaigns::DisplayMode;

void CampaignPopup::ShowCampaignPopup(int titleId, DisplayMode mode) {
    SessionData::Set(CAMPAIGNPOPUP_SELECT_DISPLAY_MODE, static_cast<int>(mode));
    Start(GetCampaignInfo(titleId, mode));
}

Task<> CampaignPopup::GetCampaignInfo(int titleId, DisplayMode mode) {
    // A web page can open this popup before the campaigns have been loaded.
    if (campaignsAndCoupons->titles.empty()) co_await CampaignTitleListDao::Using();
    const auto title = MasterDao::MTitleDao()->GetDto(titleId);
    // A title that the catalogue lacks leaves the heading empty and the buttons in the layout's
    // colours, but its campaigns are still listed.
    SetText(Host(), "TitleLabel", title ? title->name : "");
    const Template& row = *Host().First<Template>();
    bool isEmpty = true;
    for (const CampaignTitleListDto& campaign : campaignsAndCoupons->GetDtoCurrentList(titleId)) {
        // Each mode applies one test only: Current ignores whether an item was obtained, and the
        // other mode ignores whether the campaign is still running.
        if (mode == DisplayMode::Current ? !campaign.IsRunning() : !campaign.IsObtained()) continue;
        isEmpty = false;
        Object& button = *row.Make();
        button.SetName(std::to_string(campaign.campaignId));
        SetText(button, "Label", campaign.name);
        if (title) {
            button.Get<Sprite>()->SetColor(title->bgColor4);
            for (const char* part : {"Label", "Arrow"})
                button.Child(part)->Get<Widget>()->SetColor(title->textColor2);
        }
        button.Get<Button>()->tap.Add([this, id = campaign.campaignId] { OnTapCampaign(id); });
    }
    SetText(Host(), "NoDataLabel",
            mode == DisplayMode::Current ? Message::CampaignNoDataLabel : Message::ReceiveItemNoDataLabel);
    SetShown(Host(), "NoDataLabel", isEmpty);
    Host().First<Table>()->Reposition();
}

void CampaignPopup::OnTapCampaign(int campaignId) {
    OpenItemPage(
        fmt::format(CairnConfig::WEBVIEW_CAMPAIGN_ITEM, EncryptUtility::Encode(std::to_string(campaignId))));
}

// Takes the page by value so that the task owns the text: OnTapCampaign passes a temporary, which
// is gone when that method returns.
Task<> CampaignPopup::ShowItemPage(std::string page) {
    const Choice<PostalAddress> entered;
    // `entered` is both the callback given to the page and the receiver of the address, so the
    // wait can also end without an address, which ends the task.
    WebPages::Open(page, entered.AsCallback()).postalAddress = entered;
    const PostalAddress address = co_await entered.Wait();
    if (!address) co_return;
    const bool isRegistered = co_await AddressInputManager::Using(*address);
    using namespace PopupLayoutManager;
    if (isRegistered)
        CommonPopupManager::ShowPopup("Prefabs/Popup/AddressInputFinishPopup", {}, LAYOUT_TYPE::simpleA,
                                      SIZE_TYPE::verticalSquare);
}

void CampaignPopup::OnCloseButton() { CommonPopupManager::Close(Host()); }

static const auto type =
    ComponentType<CampaignPopup>("CampaignPopup").Method("OnCloseButton", &CampaignPopup::OnCloseButton);
