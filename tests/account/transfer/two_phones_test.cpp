// An account is transferred between phones, and its reader buys something on each. Each phone has its own
// store.
#include <gmock/gmock.h>

#include "account/transfer/tc_transfer_utility.h"
#include "sample/server/readers/handover.h"
#include "sample/server/readers/shop_orders.h"
#include "shell/purchases/purchases.h"
#include "tests/support/store_screen.h"

namespace {

constexpr char kId[] = "mio2026", kPassword[] = "tsubaki8";

// The base constructor has already set up server_ and user_ when the fixture registers the
// transfer ID and password, so GoOnWith can transfer the same account as often as it likes.
class TwoPhonesTest : public StoreScreen {
protected:
    TwoPhonesTest() {
        server_->ChangeUser(user_,
                            [](Sample::User& user) { Sample::SetTransferPassword(user, kId, kPassword); });
    }
    // Transfers the account to a phone that another reader has used.
    void GoOnWith(const char* phone) {
        // The old run ends before the data folder changes, and a new one begins before BecomeUser,
        // so the other reader's state ends up in the new phone's folder.
        Frames::EndRun();
        DataFolder::Set(Folder() / phone);
        ServerScreen::BeginNewRun();
        BecomeUser();
        ASSERT_TRUE(Result(Tacet::TcTransferUtility::StartTransfer(kId, kPassword, "")).accepted);
        BeginNewRun();
    }
    static void Buy(const std::string& product) {
        const auto purchase = Begin(Purchases::Buy(product));
        ASSERT_TRUE(Sees("購入する")) << product;
        TapText("購入する");
        // Begin returns before the purchase is finished. The optional stays empty until then, and
        // the assertion keeps the double dereference below from reading an empty one.
        ASSERT_TRUE(WaitUntil([&] { return purchase->has_value(); }));
        EXPECT_EQ(**purchase, Purchases::Result::NORMAL) << product;
    }
};

TEST_F(TwoPhonesTest, PurchasesOnEitherPhoneAreCredited) {
    constexpr char kPack[] = "pirou.point.60";
    Buy(kPack);
    Buy("pirou.plan.normal");
    GoOnWith("second");
    Buy(kPack);
    Buy("pirou.plan.low");
    GoOnWith("first");
    Buy(kPack);
    Buy("pirou.plan.high");
    // The pack is bought once at the start and once after each transfer, so 3 * 60 = 180 points.
    // The three plans add no points but count as orders: 3 + 3 = 6.
    EXPECT_EQ(BoughtPoints(), 3 * 60);
    EXPECT_EQ(Sample::Orders(server_->GetUser(user_)).size(), 6u);
}

}  // namespace
