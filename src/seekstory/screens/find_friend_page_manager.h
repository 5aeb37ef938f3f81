// Leads through the pages of the network: one is on the screen at a time, and a picture may lie above it.
#pragma once

#include "seekstory/screens/find_friend_page.h"

namespace Pirou::SeekStory {

// A request counts only while no other page is on its way.
class FindFriendPageManager : public Component {
public:
    void Init();  // nothing is open

    // `id` is the person or the post that the page shows.
    void GotoPage(PageType page, int id = 0);
    void ResetToPage(PageType page, int id = 0);  // there is no way back
    void BackPage();

    void SetHeaderTitle(const std::string& title);
    void OnClickHomeButton() { ResetToPage(PageType::Home); }
    void OnClickMypageButton();
    void OnClickMyFriendButton();

private:
    struct PageHistory {
        PageType pageType;
        int id;
        bool operator==(const PageHistory&) const = default;
    };
    using History = std::vector<PageHistory>;

    void Go(History history);
    Task<> ExecuteTransition(History before);
    Task<> OpenPopup(PageHistory next);
    Task<> ClosePopup(PageHistory previous);
    Task<> Fade(std::optional<PageHistory> previous, PageHistory next);
    FindFriendPageBase& PageOf(const PageHistory& entry) const;

    History historyStack_;
    TaskHandle transition_;
};

}  // namespace Pirou::SeekStory
