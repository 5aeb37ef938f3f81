// The lists of campaigns, for other screens to open.
#pragma once

#include "core/json/json.h"

namespace Campaigns {

enum class DisplayMode { Current = 1, History };  // those that run; those whose item the reader has

void ShowList();  // of titles with campaigns that run: from now on, the reader has seen the newest one
// `page`: the one of an item that the reader had left for a story.
void ShowTitle(int titleId, DisplayMode mode, const std::string& page = {});

// The header's button for the present box shows whether there is something new.
void CheckCampaignBatch();

// What another reply tells of them, {"12": […]}, until they are asked for: then more comes.
void TakeFirst(const Json::Value& byTitle);

}  // namespace Campaigns
