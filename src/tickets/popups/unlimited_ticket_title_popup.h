// The titles that the running ticket covers. Others open it with Tickets::ShowTitles.
#pragma once

#include "tickets/popups/ticket_popup.h"

class UnlimitedTicketTitlePopup : public TicketPopup {
public:
    void OnSortButton();

protected:
    void OnStart() override { Start(ShowStoryPopupTask()); }

private:
    Task<> ShowStoryPopupTask();
    void SetTitleList(const std::vector<int>& titles);
    void ShowOrder();

    std::vector<Ref<Object>> cells_;  // in the order in which the titles came out
    bool isSortAscending_ = true;
};
