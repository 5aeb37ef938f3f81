#include "bonuses/campaigns.h"
#include "bonuses/campaigns/box/campaign_panel.h"
#include "home/home.h"
#include "platform/at_start.h"
#include "platform/scene/object.h"
#include "shell/resident/upper_floors.h"
#include "shell/web/page_screens.h"

namespace {

const AtStart bindings([] {
    upperFloors->AddPresentBox = CampaignPanel::AddTo;
    homeOffers->CheckCampaignBatch = [] {
        if (auto* panel = Object::FindFirst<CampaignPanel>()) panel->CheckCampaignBatch();
    };
    pageScreens->Campaign = [](int titleId) {
        Campaigns::ShowTitle(titleId, Campaigns::DisplayMode::Current);
    };
});

}  // namespace
