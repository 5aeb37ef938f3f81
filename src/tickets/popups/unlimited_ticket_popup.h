// Popup with the stories of a title that the running ticket covers. They can be filtered by character.
#pragma once

#include "platform/ui/controls/pull_down.h"
#include "tickets/popups/ticket_popup.h"
#include "tickets/tickets.h"

class UnlimitedTicketPopup : public TicketPopup {
public:
    // Number of stories shown at first, and added whenever the reader reaches the end.
    static constexpr std::size_t storyListDisplayCount = 27;

    void ShowUnlimitedTicketPopup(int titleId);

private:
    Task<> ShowStoryPopupTask(int titleId);
    void SetPopupList(int titleId);
    void SetStoryList();
    void AddNextStories();
    Task<> ReadMore();
    PullDown& CharacterFilter() const { return *Sheet().First<PullDown>(); }

    Tickets::Stories stories_;
    std::vector<int> charaIdFilterList_;  // character ID of each filter entry except the first ("all")
    std::vector<int> storyList_;
    std::size_t storyListIdx_ = 0;  // the next story to show
    TaskHandle readMoreTask_;
};
