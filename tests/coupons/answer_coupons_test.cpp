// Coupons for answers that cost hearts, as the story engine asks for them.

#include "interfaces/coupons.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/set_resolution.h"
#include "tests/support/started_screen.h"

namespace {

// Offers one coupon worth 5 hearts and records the reply: the coupon's item id 502 if it is used,
// 0 if the reader goes on without it, and no value if the reader returns to the choices.
class AnswerCouponsTest : public StartedScreen {
protected:
    AnswerCouponsTest() {
        SetResolution::ResetFirstLeftOrientation();
        Wait(1);
    }

    void Open(int hearts, bool isOnSale = false) {
        SwCouponInfoDto coupon;
        coupon.mGetItemId = 502;
        coupon.couponType = CouponDetailDao::COUPON_TYPE::SWOONPICK;
        coupon.name = "5ハート OFF";
        coupon.imageUrl = "contents/coupon/choice.png";
        coupon.startDate = "2024-03-05 00:00:00";
        coupon.endDate = "9999-12-31 00:00:00";
        coupon.count = 2;
        coupon.discountPoint = 5;
        // Captures nothing and takes everything as parameters, because the coroutine goes on after
        // this lambda is gone.
        const auto ask = [](AnswerCouponsTest* test, std::vector<SwCouponInfoDto> coupons, int price,
                            bool sale) -> Task<> {
            test->answer_ = co_await Coupons::OfferForAnswer(coupons, price, sale);
            test->isAnswered_ = true;
        };
        Root()->GetOrAdd<Widget>()->Start(ask(this, {coupon}, hearts, isOnSale));
    }
    // Opens the offer and waits until it can be tapped. The end date in the year 9999 is shown as
    // no limit.
    void Ask(int hearts, bool isOnSale = false) {
        Open(hearts, isOnSale);
        ASSERT_TRUE(Sees("使用可能期間：2024年3月5日~無期限"));
        Wait(1);
    }
    std::optional<int> Answer() {
        EXPECT_TRUE(WaitUntil([this] { return isAnswered_; }));
        return answer_;
    }

    std::optional<int> answer_;
    // Needed besides answer_, whose empty value is also a valid reply.
    bool isAnswered_ = false;
};

TEST_F(AnswerCouponsTest, ShowsThePriceReducedByTheCoupon) {
    Ask(8, true);
    TapText("5ハート OFF");
    TapText("使う");
    // 8 hearts less the coupon's 5.
    ASSERT_TRUE(Sees("必要なハート：♥3"));
    TapText("いいえ");
    Wait(1);
    EXPECT_FALSE(isAnswered_) << "the list stays open after a \"no\"";
    TapText("使う");
    ASSERT_TRUE(Sees("必要なハート：♥3"));
    TapText("はい");
    EXPECT_EQ(Answer(), 502);
}

TEST_F(AnswerCouponsTest, ACouponNeverMakesThePriceNegative) {
    Ask(3);
    TapText("5ハート OFF");
    TapText("使う");
    // 3 - 5 would be -2, so the price stops at 0.
    EXPECT_TRUE(Sees("必要なハート：♥0"));
}

TEST_F(AnswerCouponsTest, TheReaderCanContinueWithoutACouponOrReturnToTheChoices) {
    const std::pair<std::function<void()>, std::optional<int>> ways[] = {
        {[] { TapText("使わない"); }, 0},
        {[] { TapText("選択肢に戻る"); }, std::nullopt},
        {[] { CommonPopupManager::ClosePopup(); }, std::nullopt},
    };
    for (const auto& [close, expected] : ways) {
        isAnswered_ = false;
        Ask(8);
        close();
        EXPECT_EQ(Answer(), expected);
        Wait(1);
    }
}

// The reader keeps tapping where the decline button will appear.
TEST_F(AnswerCouponsTest, RepeatedTapsDoNotDeclineTheCouponsByAccident) {
    Ask(8);
    // The first offer only serves to find the button's place; closing it counts as an answer, so
    // the flag is reset before the real check.
    const Vec2 finger = PlaceOf(*Object::Find("CancelButton"));
    CommonPopupManager::ClosePopup();
    Answer();
    Wait(2);
    isAnswered_ = false;
    Tap(finger);
    // Open rather than Ask, since the taps have to go on while the popup appears.
    Open(8);
    for (int i = 0; i < 4; ++i) {
        // In the other tests a tap after one quiet second is accepted. Here the taps are 0.9
        // seconds apart and none may count, even the one after 3.6 seconds.
        Wait(0.9f);
        Tap(finger);
    }
    Wait(0.5f);
    EXPECT_FALSE(isAnswered_);
}

}  // namespace
