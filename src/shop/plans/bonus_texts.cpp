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
    const int points = bonus.freePoint + bonus.bonusPoint, hearts = bonus.freeHeart + bonus.bonusHeart;
    switch (bonus.type) {
        case BonusKind::Point:
            return fmt::format(Message::ShopSubscriptionSelectItemPointDetail, bonus.chargePoint, points);
        case BonusKind::Half:
            return fmt::format(Message::ShopSubscriptionSelectItemHalfDetail, bonus.chargePoint, points,
                               bonus.chargeHeart, hearts);
        case BonusKind::Heart:
            return fmt::format(Message::ShopSubscriptionSelectItemHeartDetail, bonus.chargeHeart, hearts);
        default:
            return "";
    }
}

const char* BonusTexts::Name(BonusKind kind) {
    if (kind == BonusKind::Point) return Message::ShopSubscriptionConfirmTypePoint;
    return kind == BonusKind::Half ? Message::ShopSubscriptionConfirmTypeHalf
                                   : Message::ShopSubscriptionConfirmTypeHeart;
}
