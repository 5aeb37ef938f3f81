// The buttons to play a gacha event, which means paying hearts for random items: one or two buttons,
// depending on the event's state.
#pragma once

#include "gacha/data/gacha_event_top_dao.h"
#include "platform/ui/ui.h"

class GachaPlayButtons : public Component {
public:
    Event<GACHA_TYPE> playTapped;  // fired if the reader wants to play, once or several times
    // The first is fired if the reader wants to open a past event again for points, the second if they want
    // to join a monthly plan.
    Event<> reopenTapped, joinTapped;

    // Shows the buttons for the event's state. `coupons`: lower the price of a play.
    void Show(const GachaEventTopDto& event, const std::vector<GachaCouponDto>& coupons);

private:
    // A button's contents and action.
    struct ButtonContent {
        const char* picture;  // file name of the button's picture
        // Texts on the button, or empty. `playCount`: plays at once. `rareItemCount`: guaranteed rare items.
        // `freePlayCount`: plays that are free.
        std::string text = {}, price = {}, playCount = {}, rareItemCount = {}, freePlayCount = {};
        bool hasCoupon = false;            // a coupon lowers the price
        bool isFloating = true;            // the button moves up and down
        std::function<void()> onTap = {};  // runs when the button is tapped
    };

    // Shows the buttons of a running event.
    void ShowActive(const GachaEventTopDto& event, const std::vector<GachaCouponDto>& coupons);
    ButtonContent DescribeMultiPlay(const GachaEventTopDto& event) const;
    ButtonContent DescribeSinglePlay(const GachaEventTopDto& event) const;
    void ShowButton(std::string_view name, const ButtonContent& content) const;
    void ShowStars(Vec2 first, Vec2 second) const;  // shows two stars at these positions
};
