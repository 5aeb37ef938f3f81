// Switches between the pages of the game's social network. A large picture can open on top of a page.
#pragma once

#include "seekstory/screens/find_friend_page.h"

namespace Pirou::SeekStory {

// Ignores requests while it is changing to another page.
class FindFriendPageManager : public Component {
public:
    void Init();  // hides all pages

    // `id`: the person or the post that the page shows.
    void GotoPage(PageType page, int id = 0);
    void ResetToPage(PageType page, int id = 0);  // also clears the history for BackPage
    void BackPage();                              // returns to the previous page

    void SetHeaderTitle(const std::string& title);
    void OnClickHomeButton() { ResetToPage(PageType::Home); }
    void OnClickMypageButton();    // opens the reader's own timeline
    void OnClickMyFriendButton();  // opens the list of the reader's friends

private:
    struct PageHistory {  // a page, and the person or post that it shows
        PageType pageType;
        int id;
        bool operator==(const PageHistory&) const = default;
    };
    using History = std::vector<PageHistory>;

    void OpenLastPage(History history);
    Task<> ExecuteTransition(History before);  // `before`: the pages before the change
    Task<> OpenPopup(PageHistory next);        // opens the large picture
    Task<> ClosePopup(PageHistory previous);   // closes the large picture
    Task<> FadeToPage(std::optional<PageHistory> previous, PageHistory next);  // changes the page
    FindFriendPageBase& PageOf(const PageHistory& entry) const;  // the object that shows this page

    History historyStack_;   // the last entry is the open page
    TaskHandle transition_;  // the current change of pages
};

}  // namespace Pirou::SeekStory
