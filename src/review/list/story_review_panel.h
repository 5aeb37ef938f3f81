// The comments on a story, on a sheet that slides over the story's popup. The sheet is invisible while
// another popup is open above it.
#pragma once

#include "platform/ui/ui.h"

struct StoryReviewListDto;

class StoryReviewPanel : public Component {
public:
    enum MAIN_TAB { NEW, LIKE };  // the server's sort orders: newest first, or most likes first

    void OnTapReviewList(int id);  // opens the comments on the story with this ID
    void OnTapCloseReviewList() { SlideOut(0); }
    void OnTapNewTab() { ChangeTab(NEW); }
    void OnTapLikeTab() { ChangeTab(LIKE); }
    void OnTapPager(int index);
    void OnTapReview();  // opens the editor for the reader's own comment
    void OnTapReport(const StoryReviewListDto& review);
    void OnTapProfile(int reviewId);  // opens the page of the comment's writer

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    // A story whose comments are open. From there, the reader may open another story and its comments.
    struct CommentedStory {
        int gstoryId;
        int popupCount;  // number of popups that are open under the sheet
    };

    const Object& OpenPopup(std::string_view path);
    void OnPopupClosed();
    void ChangeTab(int tab);
    void Reload();
    Task<> Load();
    void ShowStory();
    void ShowReviews();
    void UpdateWriteButtons();
    void ClearList();
    void DragHeader(const Touch& touch);
    void ReleaseHeader();
    void SlideIn(float from);  // `from`: y position in layout units
    void SlideOut(float from);
    void CloseComments();

    Ref<Object> sheet_, table_;
    std::vector<CommentedStory> gstoryIdList_;  // stories whose comments are open; the last one is shown
    int nowTab_ = LIKE;
    int nowPage_ = 1;         // from 1
    bool firstFlag_ = false;  // true until the comments load and the sheet slides in
    bool isRoll_ = false;     // true while a page is loading
};
