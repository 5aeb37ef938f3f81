// Popup with the stories of a title that the running ticket covers. They can be filtered by character.
#pragma once

#include "platform/ui/controls/pull_down.h"
#include "tickets/popups/ticket_popup.h"
#include "tickets/tickets.h"

class UnlimitedTicketPopup : public TicketPopup {
public:
    // Number of stories shown at first, and added whenever the reader reaches the end.
    static constexpr std::size_t storyListDisplayCount = 27;

    void ShowUnlimitedTicketPopup(int titleId);  // loads and shows the title's stories

private:
    Task<> ShowStoryPopupTask(int titleId);  // loads the stories and fills the popup
    void SetPopupList(int titleId);          // fills the filter with the title's characters
    void SetStoryList();                     // lists the stories that match the filter
    void AddNextStories();                   // adds up to `storyListDisplayCount` stories to the list
    Task<> ReadMore();                       // adds more stories when the reader reaches the end
    PullDown& CharacterFilter() const { return *Sheet().First<PullDown>(); }

    Tickets::Stories stories_;            // all stories of the title that the ticket covers
    std::vector<int> charaIdFilterList_;  // character ID of each filter entry except the first ("all")
    std::vector<int> storyList_;          // story IDs that match the filter
    std::size_t storyListIdx_ = 0;        // index of the next story to show
    TaskHandle readMoreTask_;
};
