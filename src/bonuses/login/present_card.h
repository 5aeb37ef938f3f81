// Cards with the presents for coming back each day. They open one after the other, each by its layout's path
// (CairnConfig), on whose top object one of these types stands.
#pragma once

#include "state/user/currency_amount.h"

struct LoginBonusSalesDto;

// Today's present of a series: BeginnerLoginBonusDto, ComeBackBonusDto, LoginBonusDto, ContinueLoginBonusDto.
template <class Record>
class PresentCard {
public:
    virtual ~PresentCard() = default;
    // Once, right after the card has opened. It changes no balance: it holds back what it returns, today's
    // gain, until it counts that up.
    virtual CurrencyAmount SetData(const Record& record) = 0;
};

// Plays before the first card of a series, and closes itself.
class OpeningEffect {
public:
    virtual ~OpeningEffect() = default;
    std::function<void()> onAnimationEnd;
};

namespace LoginBonuses {

// What a set of extra presents has brought today, and when the next one comes.
void ShowSale(const LoginBonusSalesDto& sale, std::function<void()> closed);

}  // namespace LoginBonuses
