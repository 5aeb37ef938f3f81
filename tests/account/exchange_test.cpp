/*
 * Checks what the popup for passport purchases lists, and that nothing is shown or reported a
 * second time. Each test writes the exchange fields of the user record, then Show lets Notices
 * open the popup and hands back the object with the popup's parts. Close dismisses the popup and
 * asks Notices for it again, so most rounds also test the repeat. The last test looks instead at
 * what reaches the attribution service.
 */
#include "platform/device/attribution.h"
#include "shell/popups/popup_panel.h"
#include "shell/startup/notices.h"
#include "state/user/user_dao.h"
#include "tests/support/data_run.h"
#include "tests/support/screen.h"

namespace {

// When the app starts or the reader returns to it, a popup shows what they bought elsewhere with their
// passport account. Each purchase is shown only once.
class PassportExchangeTest : public DataRun, public Screen {
protected:
    PassportExchangeTest() { Root(); }

    // Returns the object that holds the popup's parts. A small or a large popup may open, and the
    // parts lie under a different path in each, so the tests can use the same child names for
    // both. One of the two must have opened, because the large one is read without a check.
    static const Object& Show(int status, int points, int hearts) {
        UserDao& user = EditUser();
        user.tesseraExchangeStatus = status;
        user.tesseraExchangePoint = points;
        user.tesseraExchangeHeart = hearts;
        Notices::ShowTesseraExchangePopup();
        Wait(1);
        const Object* small = Popup("TesseraExchangePopup");
        return small ? *small->Child("Parts")
                     : *Popup("TesseraExchangeLargePopup")->Child("ScrollPanel/List");
    }
    // The second request comes with no change to the user record in between, so the first showing
    // itself must have used the purchase up. The count is checked before it as well, so that a
    // popup that is still open isn't mistaken for a new one.
    static void Close() {
        TapText("はい");
        Wait(2);
        EXPECT_EQ(*PopupPanel::popupCount, 0);
        Notices::ShowTesseraExchangePopup();
        EXPECT_EQ(*PopupPanel::popupCount, 0) << "the purchase is shown only once";
    }
};

TEST_F(PassportExchangeTest, TheExchangeStatusDecidesWhetherPointsAndAMessageAreShown) {
    // The line below the points lies at 50 without a bonus and at 25 with one. Status 3 shows no
    // points, so the 0 in its row is never compared.
    const struct {
        int status;
        bool hasBonus, showsPoints, showsMessage;
        float lineBottom;
    } cases[] = {{1, false, true, false, 50},
                 {1, true, true, false, 25},
                 {2, true, true, true, 25},
                 {3, false, false, true, 0}};
    for (const auto& [status, hasBonus, showsPoints, showsMessage, lineBottom] : cases) {
        SCOPED_TRACE(fmt::format("status {}, bonus {}", status, hasBonus));
        EditUser().tesseraBonusFlag = hasBonus;
        const Object& popup = Show(status, 1200, 3);
        EXPECT_EQ(popup.Child("PointLabel")->IsShown(), showsPoints);
        EXPECT_EQ(popup.Child("BonusLabel")->IsShown(), hasBonus);
        EXPECT_EQ(popup.Child("MessageLabel")->IsShown(), showsMessage);
        if (showsPoints) EXPECT_EQ(popup.Child("LineBottom")->Position().y, lineBottom);
        Close();
    }
    Show(2, 1200, 3);
}

TEST_F(PassportExchangeTest, ListsTheExchangedItems) {
    UserDao& user = EditUser();
    user.isTesseraItemInfo = true;
    // Row names have three digits and count from 1, so the eleventh item is found as "Item/011"
    // and reads 「品11」.
    for (int i = 0; i < 11; ++i) {
        TesseraItemDto item;
        item.itemName = fmt::format("品{}", i + 1);
        item.count = i + 1;
        user.tesseraItemInfoList.push_back(item);
    }
    const Object& list = Show(1, 0, 5);
    EXPECT_FALSE(list.Child("Currency/Point")->IsShown());
    EXPECT_TRUE(list.Child("Currency/Heart")->IsShown());
    EXPECT_FALSE(list.Child("Item/NoItem")->IsShown());
    EXPECT_EQ(list.Child("Item/011/Label")->Get<Label>()->Text(), "「品11」");
    Close();

    // The flag is set again for this showing but the list isn't filled again. The first showing
    // must therefore have emptied it, or the eleven items would appear instead of the NoItem row.
    user.isTesseraItemInfo = true;
    EXPECT_TRUE(Show(2, 0, 0).Child("Item/NoItem")->IsShown());
    Close();

    // With status 3 the whole item section is hidden, not just its rows.
    user.isTesseraItemInfo = true;
    EXPECT_FALSE(Show(3, 0, 0).Child("Item")->IsShown());
    Close();
}

TEST_F(PassportExchangeTest, PurchasesExceptSubscriptionsAreReportedOnceToTheAttributionService) {
    // Keeps the price of each event it is sent. The service takes ownership of this object, so the
    // prices go into a vector of the test, which can still read them afterwards.
    struct Reports : Attribution {
        std::vector<std::string>& prices;
        explicit Reports(std::vector<std::string>& noted) : prices(noted) {}
        void Send(const Event& event) override {
            for (const auto& [name, value] : event.parameters)
                if (name == "price") prices.push_back(value);
        }
    };
    std::vector<std::string> prices;
    SetService<Attribution>(std::make_unique<Reports>(prices));
    // The prices 100, 200 and 300 stand for types 1, 2 and 3, so a missing 200 shows that type 2,
    // the subscription, was left out.
    for (const int type : {1, 2, 3}) {
        TesseraAdjustDto purchase;
        purchase.token = "token";
        purchase.price = std::to_string(type * 100);
        purchase.itemType = type;
        EditUser().tesseraAdList.push_back(purchase);
    }
    Show(1, 10, 0);
    Close();
    // The purchases aren't added again, so a list that outlived the first showing would give 100,
    // 300, 100, 300.
    Show(1, 10, 0);
    EXPECT_EQ(prices, (std::vector<std::string>{"100", "300"})) << "plans aren't reported";
}

}  // namespace
