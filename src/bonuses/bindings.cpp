/*
 * Sets the hook through which other code adds the present box.
 */
#include "bonuses/campaigns/box/campaign_panel.h"
#include "platform/at_start.h"
#include "shell/resident/feature_hooks.h"

static const AtStart bindings([] { featureHooks->AddPresentBox = CampaignPanel::AddTo; });
