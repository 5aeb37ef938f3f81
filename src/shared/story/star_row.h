// Five stars with which the reader rates something, in the layout "Popup/StoryReview/Stars".
#pragma once

#include "platform/scene/component.h"

class StarRow : public Component {
public:
    static constexpr int kStarCount = 5;

    int Rating() const { return rating_; }
    void SetRating(int rating);

    void OnTapStar(int star);  // `star`: the tapped star, from 1

private:
    int rating_ = kStarCount;
};
