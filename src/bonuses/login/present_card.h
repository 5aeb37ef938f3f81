// Interfaces of the cards for login bonuses. The cards open one after another. CairnConfig has the paths of
// their layouts, whose top objects have components that implement these interfaces.
#pragma once

#include "state/user/currency_amount.h"

struct LoginBonusSalesDto;

// A card with today's login bonus. `Record` is BeginnerLoginBonusDto, ComeBackBonusDto, LoginBonusDto or
// ContinueLoginBonusDto.
template <class Record>
class PresentCard {
public:
    virtual ~PresentCard() = default;
    // Fills the card, and returns today's points and hearts. The card hides them from the header's balance
    // until its animation adds them. Call it once, right after the card has opened.
    virtual CurrencyAmount SetData(const Record& record) = 0;
};

// An animation before the first card of a series. It closes itself.
class OpeningEffect {
public:
    virtual ~OpeningEffect() = default;
    std::function<void()> onAnimationEnd;
};

namespace LoginBonuses {

// Shows today's rewards of a purchased set of login bonuses, and the days until the next rewards.
void ShowPurchasedSet(const LoginBonusSalesDto& sale, std::function<void()> closed);

}  // namespace LoginBonuses
