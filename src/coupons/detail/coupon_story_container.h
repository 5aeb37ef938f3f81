// The stories that a coupon is good for and that the reader doesn't own, a page at a time.
#pragma once

#include "coupons/data/coupon_detail.h"
#include "platform/ui/ui.h"

class CouponStoryContainer : public Component {
public:
    Event<> storyClosed;  // a story was looked at, and may have been bought

    void ShowGstory(const CouponDetail& detail, int genre, int title);
    void OnSortButton();
    void ReadMore();  // nothing where all are there

private:
    void Fill();
    void ShowMore();
    void AddStory(const CouponDetailDto& story);
    void OnTapStory(int gstoryId);
    Task<> ReadMoreTask();

    CouponDetail detail_;
    int selectTab_ = CouponDetail::MAIN;
    int selectTitle_ = 0;
    bool isSortAscending_ = true;  // in the order of their release
    std::vector<CouponDetailDto> storyList_;
    std::size_t storyListIdx_ = 0;  // the next one to show
};
