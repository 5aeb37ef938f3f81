#include "bonuses/campaigns/box/campaign_panel.h"
#include "bonuses/campaigns/campaign_popup.h"
#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"
#include "shell/web/page_screens.h"

namespace {

const AtStart bindings([] {
    upperFloors->AddPresentBox = CampaignPanel::AddTo;
    pageScreens->Campaign = [](int titleId) {
        Campaigns::ShowTitle(titleId, Campaigns::DisplayMode::Current);
    };
});

}  // namespace
