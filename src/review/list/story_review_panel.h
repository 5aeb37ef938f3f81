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
    void OnTapPager(int index);                          // shows this page of the comments
    void OnTapReview();                                  // opens the editor for the reader's own comment
    void OnTapReport(const StoryReviewListDto& review);  // opens the popup to report this comment
    void OnTapProfile(int reviewId);                     // opens the page of the comment's writer

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    // A story whose comments are open. From there, the reader may open another story and its comments.
    struct CommentedStory {
        int gstoryId;
        int popupCount;  // number of popups that are open under the sheet
    };

    const Object& OpenPopup(std::string_view path);  // opens a popup above the sheet
    void OnPopupClosed();                            // shows the sheet again, and reloads its comments
    void ChangeTab(int tab);                         // shows the comments in this order
    void Reload();     // loads the comments again, and stops a call that is still running
    Task<> Load();     // loads and shows the current page
    void ShowStory();  // shows which story the comments are about
    void ShowReviews();
    void UpdateWriteButtons();  // disables the buttons if the reader may not write a comment
    void ClearList();
    void DragHeader(const Touch& touch);  // moves the sheet with the touch
    void ReleaseHeader();                 // ends the drag: closes the sheet, or moves it back up
    void SlideIn(float from);             // slides the sheet in from this y position, in layout units
    void SlideOut(float from);            // slides the sheet out from this y position, then closes it
    void CloseComments();                 // hides the sheet, and removes its story from `gstoryIdList_`

    Ref<Object> sheet_, table_;                 // table_: the list of comments
    std::vector<CommentedStory> gstoryIdList_;  // stories whose comments are open; the last one is shown
    int nowTab_ = LIKE;                         // the chosen sort order
    int nowPage_ = 1;                           // page of the list, from 1
    bool firstFlag_ = false;                    // true until the comments load and the sheet slides in
    bool isRoll_ = false;                       // true while a page is loading
};
