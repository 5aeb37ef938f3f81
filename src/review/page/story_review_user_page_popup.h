// A reader's page: who she is, her comments and her best stories. On her own one, she also sees what she
// likes, and edits her profile.
#pragma once

#include "platform/ui/ui.h"
#include "review/data/story_review_user_page_dao.h"

struct ReaderLists;

namespace Review {
void ShowReader(int reviewId, std::function<void()> closed = {});  // the page of its writer
}

class StoryReviewUserPagePopup : public Component {
public:
    // As the server numbers them.
    enum TAB { REVIEW, BEST_STORY, LIKE };

    void ShowPopup(int reviewId);  // of its writer
    void ShowPopupProfile();       // the user's own
    void OnProfileEditButton(bool withIcons);

    void OnTapEditButton() { OnProfileEditButton(false); }
    void OnTapIconButton() { OnProfileEditButton(true); }
    void OnTapReviewTab() { ChangeTab(REVIEW); }
    void OnTapBestStoryTab() { ChangeTab(BEST_STORY); }
    void OnTapLikeTab() { ChangeTab(LIKE); }
    void OnChangePullDown();
    void OnChangeLikePullDown();

private:
    // Which part of the lists.
    struct Wanted {
        int nowSortType = 0, nowLikeSortType = 0;
        std::array<int, 3> nowPage{1, 0, 1};  // by tab
    };

    void Load(Wanted wanted);
    Task<> StartTask(Wanted wanted);
    Task<> TellOfPrivacy();
    void SetPage();
    void SetSortPulldownList();
    void CreateContainer(bool isFirst);
    void ChangeTab(TAB tab);
    void SetChangeTab();
    void OnTapPager(int page);
    void OnTapStoryIcon(int gstoryId);
    float TabsTop() const;  // units below the page's upper edge
    bool IsSelf() const { return reader_.pageType == StoryReviewUserPageDao::SELF; }
    Object& Tabs() const;

    StoryReviewUserPageDao reader_;
    Wanted shown_;
    TAB nowSelectTab_ = REVIEW;
    int storyReviewId_ = 0;
    bool profileFlag_ = false;
    bool isFirstDisplay_ = true;
    bool isReturnEditPopup_ = false;  // she may have edited her profile
};
