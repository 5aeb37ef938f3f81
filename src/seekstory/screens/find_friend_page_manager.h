// Switches between the pages of the game's social network. A large picture can open on top of a page.
#pragma once

#include "seekstory/screens/find_friend_page.h"

namespace Pirou::SeekStory {

// Shows one page at a time. While it changes to another page, it ignores requests.
class FindFriendPageManager : public Component {
public:
    void Init();  // hides all pages

    // Opens a page. `id`: the person or the post that it shows.
    void GotoPage(PageType page, int id = 0);
    void ResetToPage(PageType page, int id = 0);  // opens a page, and clears the history for BackPage
    void BackPage();

    void SetHeaderTitle(const std::string& title);
    void OnClickHomeButton() { ResetToPage(PageType::Home); }
    void OnClickMypageButton();    // opens the reader's own timeline
    void OnClickMyFriendButton();  // opens the list of the reader's friends

private:
    struct PageHistory {  // an entry of the history: a page, and the person or post on it
        PageType pageType;
        int id;
        bool operator==(const PageHistory&) const = default;
    };
    using History = std::vector<PageHistory>;

    void OpenLastPage(History history);        // replaces the history, and opens its last page
    Task<> ExecuteTransition(History before);  // shows the history's last page; `before`: the old history
    Task<> OpenPopup(PageHistory next);        // opens the large picture
    Task<> ClosePopup(PageHistory previous);   // closes the large picture
    Task<> FadeToPage(std::optional<PageHistory> previous, PageHistory next);
    FindFriendPageBase& PageOf(const PageHistory& entry) const;  // the object that shows this page

    History historyStack_;   // the last entry is the open page
    TaskHandle transition_;  // the running change to another page
};

}  // namespace Pirou::SeekStory
