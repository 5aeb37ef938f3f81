// The buttons to play an event: one or two, depending on the event's state.
#pragma once

#include "gacha/data/gacha_event_top_dao.h"
#include "platform/ui/ui.h"

class GachaPlayButtons : public Component {
public:
    Event<GACHA_TYPE> play;  // the reader wants to play, once or several times
    // The reader wants to open a past event for points, or to join a monthly plan.
    Event<> release, join;

    void Show(const GachaEventTopDto& event, const std::vector<GachaCouponDto>& coupons);

private:
    struct ButtonContent {
        const char* picture;
        // `caption`: the price. `number`: plays at once. `rare`: guaranteed rare items. `free`: free plays.
        std::string text = {}, caption = {}, number = {}, rare = {}, free = {};
        bool hasCoupon = false;
        bool isFloating = true;  // the button moves up and down
        std::function<void()> tap = {};
    };

    // Shows the buttons of a running event.
    void ShowActive(const GachaEventTopDto& event, const std::vector<GachaCouponDto>& coupons);
    ButtonContent DescribeMultiPlay(const GachaEventTopDto& event) const;
    ButtonContent DescribeSinglePlay(const GachaEventTopDto& event) const;
    void ShowButton(std::string_view name, const ButtonContent& content) const;
    void ShowStars(Vec2 first, Vec2 second) const;  // shows the two stars at these positions
};
