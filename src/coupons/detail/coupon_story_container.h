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
    void Fill();
    void ShowMore();
    void AddStory(const CouponDetailDto& story);
    void OnTapStory(int gstoryId);
    Task<> ReadMoreTask();

    CouponDetail detail_;
    int selectTab_ = CouponDetail::MAIN;
    int selectTitle_ = 0;
    bool isSortAscending_ = true;
    std::vector<CouponDetailDto> storyList_;
    std::size_t storyListIdx_ = 0;  // the next story to show
};
