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
    void OnClickMypageButton();  // opens the reader's own timeline
    void OnClickMyFriendButton();

private:
    struct PageHistory {
        PageType pageType;
        int id;
        bool operator==(const PageHistory&) const = default;
    };
    using History = std::vector<PageHistory>;

    void OpenLastPage(History history);
    Task<> ExecuteTransition(History before);
    Task<> OpenPopup(PageHistory next);
    Task<> ClosePopup(PageHistory previous);
    Task<> FadeToPage(std::optional<PageHistory> previous, PageHistory next);
    FindFriendPageBase& PageOf(const PageHistory& entry) const;

    History historyStack_;  // the last entry is the open page
    TaskHandle transition_;
};

}  // namespace Pirou::SeekStory
