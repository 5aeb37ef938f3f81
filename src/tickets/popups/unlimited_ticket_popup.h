// The stories of a title that the running ticket covers, of all its characters or of one.
#pragma once

#include "platform/ui/controls/pull_down.h"
#include "tickets/popups/ticket_popup.h"
#include "tickets/tickets.h"

class UnlimitedTicketPopup : public TicketPopup {
public:
    static constexpr std::size_t storyListDisplayCount = 27;  // at first, and more at each end

    void ShowUnlimitedTicketPopup(int titleId);

private:
    Task<> ShowStoryPopupTask(int titleId);
    void SetPopupList(int titleId);
    void SetStoryList();
    void CreateStories();
    Task<> ReadMore();
    PullDown& Filter() const { return *Sheet().First<PullDown>(); }

    Tickets::Stories stories_;
    std::vector<int> charaIdFilterList_;  // as the filter offers them, after all
    std::vector<int> storyList_;          // of the chosen one
    std::size_t storyListIdx_ = 0;        // the next one to show
    TaskHandle reading_;
};
