// What readers say of a story, on a sheet that slides over its popup. Whatever popup opens above, the sheet
// isn't seen meanwhile.
#pragma once

#include "platform/ui/ui.h"

class Pager;
struct StoryReviewListDto;

class StoryReviewPanel : public Component {
public:
    enum MAIN_TAB { NEW, LIKE };  // as the server numbers the orders

    void OnTapReviewList(int id);
    void OnTapCloseReviewList() { SlideOut(0); }
    void OnTapNewTab() { ChangeTab(NEW); }
    void OnTapLikeTab() { ChangeTab(LIKE); }
    void OnTapPager(int index);
    void OnTapReview();  // to write one
    void OnTapReport(const StoryReviewListDto& review);
    void OnTapProfile(int reviewId);

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    // A story's popup may lie above the comments of another story.
    struct Opening {
        int gstoryId;
        int popups;  // that lay below the sheet
    };

    const Object& OpenForm(std::string_view path);  // after which the page loads anew
    void Return();                                  // from what opened above
    void ChangeTab(int tab);
    void Reload();
    Task<> Load();
    void ShowStory();
    void ShowReviews();
    void ShowWriting();
    void ClearList();
    void FollowHeader(const Touch& touch);
    void LetGoHeader();
    void SlideIn(float from);
    void SlideOut(float from);
    void Leave();

    Ref<Object> sheet_, table_;
    std::vector<Opening> gstoryIdList_;
    int nowTab_ = LIKE;
    int nowPage_ = 1;
    bool firstFlag_ = false;  // the next page slides in with the sheet
    bool isRoll_ = false;     // a page loads
};
