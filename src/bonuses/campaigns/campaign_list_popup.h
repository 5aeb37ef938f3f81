// The titles that have campaigns: the newest first, or those that end soon.
#pragma once

#include "platform/ui/ui.h"

class CampaignListPopup : public Component {
public:
    enum class SORT { END_DATE, START_DATE };

    void OnTapTitle(int titleId) const;
    void OnCloseButton();

protected:
    void OnCreate() override;

private:
    Task<> GetCampaignInfo();
    void SetCampaignList();
    void OnChangePullDown();
    void GridSort(SORT sort) const;

    // Dates of the titles that are shown, by the names of their buttons. What the server says later is for
    // the next list.
    std::map<std::string, std::string> starts_, ends_;
};
