// Popup with a reader's page: profile, comments and best stories. The user's own page also has the comments
// that they like, and a button to edit the profile.
#pragma once

#include "platform/ui/ui.h"
#include "review/data/story_review_user_page_dao.h"

struct ReaderLists;

namespace Review {
void ShowWriterPage(int reviewId, std::function<void()> closed = {});
}  // namespace Review

class StoryReviewUserPagePopup : public Component {
public:
    // The server's numbers for the tabs.
    enum TAB { REVIEW, BEST_STORY, LIKE };

    void ShowPopup(int reviewId);  // opens the page of the comment's writer
    void ShowPopupProfile();       // opens the user's own profile
    // Opens the profile's editor, or its choice of an icon if `withIcons`.
    void OnProfileEditButton(bool withIcons);

    void OnTapEditButton() { OnProfileEditButton(false); }
    void OnTapIconButton() { OnProfileEditButton(true); }
    void OnTapReviewTab() { ChangeTab(REVIEW); }
    void OnTapBestStoryTab() { ChangeTab(BEST_STORY); }
    void OnTapLikeTab() { ChangeTab(LIKE); }
    void OnChangePullDown();  // changes the sort order of the comments
    void OnChangeLikePullDown();

private:
    struct ListState {
        int nowSortType = 0, nowLikeSortType = 0;
        std::array<int, 3> nowPage{1, 0, 1};  // page numbers, indexed by TAB
    };

    void Load(ListState wanted);
    Task<> StartTask(ListState wanted);
    Task<> TellOfPrivacy();
    void SetPage();
    void SetSortPulldownList();
    void CreateContainer(bool isFirst);  // fills the list of the current tab, or all lists if `isFirst`
    void ChangeTab(TAB tab);
    void SetChangeTab();  // highlights the current tab, and shows its list
    void OnTapPager(int page);
    void OnTapStoryIcon(int gstoryId);
    float TabsTop() const;  // top of the tabs, in layout units below the popup's upper edge
    bool IsSelf() const { return page_.pageType == StoryReviewUserPageDao::SELF; }
    Object& Tabs() const;

    StoryReviewUserPageDao page_;
    ListState shown_;
    TAB nowSelectTab_ = REVIEW;
    int storyReviewId_ = 0;     // ID of the comment whose writer is shown; 0: the user's own page
    bool profileFlag_ = false;  // true: the user's own profile; false: the page of a comment's writer
    bool isFirstDisplay_ = true;
    bool isReturnEditPopup_ = false;  // the profile's editor has just closed, so the profile may have changed
};
