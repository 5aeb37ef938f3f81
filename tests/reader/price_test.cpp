// The price on the button of an answer that costs hearts.

#include "core/storage/session_data.h"
#include "reader/choices/select_pay_effect.h"
#include "tests/support/screen.h"

namespace {

using Choice = SelectPayData::choiceData;
using enum SelectPayData::E_ExChangedFlg;
using enum SelectPayData::E_AllChoiceExchangeStoryFlg;

class AnswerPriceTest : public Screen {
protected:
    AnswerPriceTest() {
        answer_.Add<Widget>()->SetSize({462, 58});
        Object::Create("Face", &answer_)->Add<Sprite>();
        Object::Create("Label", &answer_)->Add<Label>()->SetSize({392, 58});
    }
    // Returns the text of the answer's button: its price in hearts, or "paid", then the balloon's text if
    // there is one.
    std::string Shown(const Choice& choice, bool hasCoupon) {
        // Every call builds a new price and destroys it at the end, so nothing from one case shows
        // up in the next.
        SelectPayEffect& price = *SelectPayEffect::AddTo(answer_);
        price.Show(choice, hasCoupon);
        const auto shows = [&](const char* part) { return price.Host().Child(part)->IsShown(); };
        const auto text = [&](const char* part) { return price.Host().Child(part)->Get<Label>()->Text(); };
        // The price comes first, then the "paid" mark; if neither is shown, the text is empty.
        std::string shown = shows("Hearts") ? text("Hearts/Label") : shows("Paid") ? "paid" : "";
        if (shows("Balloon")) shown += " " + text("Balloon/Label");
        price.Host().DestroyNow();
        return shown;
    }

    // Initialized before the constructor's body runs, which adds the parts of the button to it.
    Object& answer_ = *Object::Create("Answer", Root());
};

TEST_F(AnswerPriceTest, ShowsPriceSaleAndCoupon) {
    const std::string coupon = " クーポン対象";
    EXPECT_EQ(Shown({.heart_number = 30}, false), "30");
    EXPECT_EQ(Shown({.heart_number = 30}, true), "30" + coupon);
    // The balloon has room for one message, and a sale goes before a coupon.
    EXPECT_EQ(Shown({.heart_number = 30, .after_sale_heart_number = 20}, true), "20 SALE中！\n30 → 20");
    // A sale price of 0 is still a sale; only a negative one means that there is none.
    EXPECT_EQ(Shown({.heart_number = 30, .after_sale_heart_number = 0}, false), "0 SALE中！\n30 → 0");
    // An answer that is already paid shows neither its sale nor the coupon.
    EXPECT_EQ(Shown({.heart_number = 30, .is_exchange = exchanged, .after_sale_heart_number = 20}, true),
              "paid");
    EXPECT_EQ(Shown({.heart_number = 30, .is_all_choice_exchange_story = all_choice_exchange_story}, true),
              "");
    // The session's flag works like the choice's own: once all answers of the story are bought,
    // even the "paid" mark disappears.
    SessionData::Set(SessionDataKey::EXCHANGED_ALL_CHOICE_STORY_FLAG, true);
    EXPECT_EQ(Shown({.heart_number = 30, .is_exchange = exchanged}, true), "");
}

}  // namespace
