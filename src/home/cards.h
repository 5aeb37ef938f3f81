// Cards of other features that the home opens when the reader comes: one after the other, each by its
// layout's path (CairnConfig), on whose top object one of these types has to stand. A card whose layout isn't
// there is passed over.
#pragma once

struct BirthdayCouponListDto;
struct GetRewardInfoDto;
struct LoginBonusSalesDto;

struct Currency {  // free and bought together
    int points = 0;
    int hearts = 0;
};

// Today's present of a series: BeginnerLoginBonusDto, ComeBackBonusDto, LoginBonusDto, ContinueLoginBonusDto.
template <class Record>
class PresentCard {
public:
    virtual ~PresentCard() = default;
    // Once, right after the card has opened. Its counters start from `before` and count up by what it
    // returns: today's gain. The card itself changes no balance.
    virtual Currency SetData(const Record& record, Currency before) = 0;
};

// Plays before the first card of a series, and closes itself.
class OpeningEffect {
public:
    virtual ~OpeningEffect() = default;
    std::function<void()> onAnimationEnd;
};

// More presents for who buys them.
class PresentSaleCard {
public:
    virtual ~PresentSaleCard() = default;
    virtual void ShowPopup(const LoginBonusSalesDto& sale) = 0;
};

// Coupons and tickets that the reader was given.
class RewardCard {
public:
    virtual ~RewardCard() = default;
    virtual void showPopup(const GetRewardInfoDto& first) = 0;  // User().getRewardInfoList has them all
    virtual void showBirthdayPopup(const BirthdayCouponListDto& coupon) = 0;
};

// A gacha series that has something for the reader's room.
class BonusChanceCard {
public:
    virtual ~BonusChanceCard() = default;
    virtual void ShowPopup(int gachaId) = 0;
};

// New stories of titles on the reader's bookshelf: HomeData().newStoryNoticeInfoList.
class NewStoryCard {
public:
    virtual ~NewStoryCard() = default;
    virtual void ShowPop() = 0;
};
