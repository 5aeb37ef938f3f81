// The campaigns of a title. Each leads to the page of its item, where the reader may say where to send it.
#pragma once

#include "platform/ui/ui.h"

namespace Campaigns {

enum class DisplayMode { Current = 1, History };  // those that run; those whose item the reader has

// `page`: the one of an item that the reader had left for a story.
void ShowTitle(int titleId, DisplayMode mode, const std::string& page = {});

}  // namespace Campaigns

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
