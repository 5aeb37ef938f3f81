#include "bonuses/campaigns/box/campaign_panel.h"
#include "platform/at_start.h"
#include "shell/resident/upper_floors.h"

static const AtStart bindings([] { upperFloors->AddPresentBox = CampaignPanel::AddTo; });
