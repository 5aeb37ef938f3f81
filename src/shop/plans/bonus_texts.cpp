/*
 * Chooses a text by the kind of bonus and fills in the plan's numbers. `Amount` gives the totals
 * and `Detail` splits them into paid and free; both return an empty text for `None`.
 */
#include "shop/plans/bonus_texts.h"

#include "shop/texts.h"

std::string BonusTexts::Amount(const PlanBonusDto& bonus) {
    switch (bonus.type) {
        case BonusKind::Point:
            return fmt::format(Message::ShopSubscriptionSelectItemPoint, bonus.Points());
        case BonusKind::Half:
            return fmt::format(Message::ShopSubscriptionSelectItemHalf, bonus.Points(), bonus.Hearts());
        case BonusKind::Heart:
            return fmt::format(Message::ShopSubscriptionSelectItemHeart, bonus.Hearts());
        default:
            return "";
    }
}

std::string BonusTexts::Detail(const PlanBonusDto& bonus) {
    // Free and extra amounts are merged. With 500 paid, 100 free and 60 extra points, the detail
    // gives 500 and 160, while `Amount` gives 660.
    const int points = bonus.freePoints + bonus.extraPoints, hearts = bonus.freeHearts + bonus.extraHearts;
    switch (bonus.type) {
        case BonusKind::Point:
            return fmt::format(Message::ShopSubscriptionSelectItemPointDetail, bonus.paidPoints, points);
        case BonusKind::Half:
            return fmt::format(Message::ShopSubscriptionSelectItemHalfDetail, bonus.paidPoints, points,
                               bonus.paidHearts, hearts);
        case BonusKind::Heart:
            return fmt::format(Message::ShopSubscriptionSelectItemHeartDetail, bonus.paidHearts, hearts);
        default:
            return "";
    }
}

const char* BonusTexts::Name(BonusKind kind) {
    if (kind == BonusKind::Point) return Message::ShopSubscriptionConfirmTypePoint;
    // Every kind other than `Point` and `Half` gets the text for hearts, `None` included.
    return kind == BonusKind::Half ? Message::ShopSubscriptionConfirmTypeHalf
                                   : Message::ShopSubscriptionConfirmTypeHeart;
}
