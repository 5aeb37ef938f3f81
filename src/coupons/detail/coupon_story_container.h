// The stories for which a coupon can be used and that the reader doesn't own. More load when the reader
// scrolls.
#pragma once

#include "coupons/data/coupon_detail.h"
#include "platform/ui/ui.h"

class CouponStoryContainer : public Component {
public:
    Event<> storyClosed;  // the reader has closed a story's popup, and may have bought the story

    // Lists the stories of one kind and one title. `genre`: a CouponDetail::GENRE_TYPE. `title` 0: all
    // titles.
    void ShowGstory(const CouponDetail& detail, int genre, int title);
    void OnSortButton();  // reverses the order
    void ReadMore();      // adds more stories after a moment, if there are any

private:
    void Fill();      // fills the list again, from the first story
    void ShowMore();  // adds the next stories to the list, at once
    void AddStory(const CouponDetailDto& story);
    void OnTapStory(int gstoryId);  // shows the story's details
    Task<> ReadMoreTask();          // waits a moment, then adds the next stories

    CouponDetail detail_;                     // the coupon's stories
    int selectTab_ = CouponDetail::MAIN;      // main or special stories (CouponDetail::GENRE_TYPE)
    int selectTitle_ = 0;                     // ID of the title whose stories are shown; 0: all
    bool isSortAscending_ = true;             // oldest release first
    std::vector<CouponDetailDto> storyList_;  // all stories to list, shown or not
    std::size_t storyListIdx_ = 0;            // index of the next story to show
};
