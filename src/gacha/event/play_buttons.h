// The buttons to play a gacha event: one or two, depending on the event's state.
#pragma once

#include "gacha/data/gacha_event_top_dao.h"
#include "platform/ui/ui.h"

class GachaPlayButtons : public Component {
public:
    Event<GACHA_TYPE> playTapped;
    // The first is fired if the reader wants to open a past event again for points, the second if they want
    // to join a monthly plan.
    Event<> reopenTapped, joinTapped;

    void Show(const GachaEventTopDto& event, const std::vector<GachaCouponDto>& coupons);

private:
    struct ButtonContent {
        const char* picture;
        // An empty text is hidden.
        std::string text = {}, price = {}, playCount = {}, rareItemCount = {}, freePlayCount = {};
        bool hasCoupon = false;
        bool isFloating = true;
        std::function<void()> onTap = {};
    };

    void ShowActive(const GachaEventTopDto& event, const std::vector<GachaCouponDto>& coupons);
    ButtonContent DescribeMultiPlay(const GachaEventTopDto& event) const;
    ButtonContent DescribeSinglePlay(const GachaEventTopDto& event) const;
    void ShowButton(std::string_view name, const ButtonContent& content) const;
    void ShowStars(Vec2 first, Vec2 second) const;
};
