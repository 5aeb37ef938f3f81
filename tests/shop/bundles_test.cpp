/*
 * Covers what a bundle costs and what its popup does. The first test feeds prices straight into
 * DescribeOffer(), and the others open the popup against the sample server, tap through it by its
 * visible texts and compare the app's state with the server's. Where a test needs a special reply,
 * it sets that reply before the popup opens, because the popup asks for its details on opening.
 */
#include <gmock/gmock.h>

#include "bonuses/login/present_card.h"
#include "core/net/api_paths.h"
#include "interfaces/home.h"
#include "interfaces/shop.h"
#include "interfaces/storydetail.h"
#include "platform/scene/clock.h"
#include "sample/server/http/wire.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shop/bundles/bundle_offer.h"
#include "tests/support/store_screen.h"

using namespace testing;

namespace {

// Takes the default prices first and the reader's own prices second, each as before and after.
BundleItemInfoDto Info(int type, int before, int after, int userBefore, int userAfter) {
    BundleItemInfoDto info;
    info.bundleExchangeType = type;
    info.defaultBeforePoint = before;
    info.defaultAfterPoint = after;
    info.bundleBeforePoint = userBefore;
    info.bundleAfterPoint = userAfter;
    return info;
}

TEST(BundleOffers, ShowThePriceWithoutItemsThatTheReaderOwns) {
    // Types 1 and 2 settle the label whatever the prices are. For type 0 the reader's prices
    // decide: 0 and 0 means that everything is owned, and 100 to 0 can't be bought. An earlier
    // price is given only if it differs from the current one, as with 350 to 250. That row is also
    // marked as reduced, because 350 is below the default 500. The row with 300 to 300 isn't
    // marked, although 300 is below its default too.
    const struct {
        BundleItemInfoDto info;
        const char* label = "";
        bool canBeBought = false;
        int priceBefore = 0;
        bool isReduced = false;
    } cases[] = {
        {Info(1, 500, 500, 500, 500), "交換済み", false, 0, false},
        {Info(2, 500, 500, 500, 500), "交換不可", false, 0, false},
        {Info(0, 500, 400, 0, 0), "全て交換済み", false, 0, false},
        {Info(0, 500, 400, 100, 0), "交換不可", false, 0, false},
        {Info(0, 500, 500, 300, 300), "300pt で購入", true, 0, false},
        {Info(0, 500, 400, 500, 400), "400pt で購入", true, 500, false},
        {Info(0, 500, 400, 350, 250), "250pt で購入", true, 350, true},
    };
    for (const auto& each : cases) {
        const BundleOffer offer = DescribeOffer(each.info);
        EXPECT_EQ(offer.label, each.label);
        EXPECT_EQ(offer.canBeBought, each.canBeBought) << each.label;
        EXPECT_EQ(offer.priceBefore, each.priceBefore) << each.label;
        EXPECT_EQ(offer.excludesOwnedItems, each.isReduced) << each.label;
    }
}

class BundleTest : public StoreScreen {
protected:
    // Asks the server and not the app, so a purchase counts only if it was really charged.
    int Points() const { return Sample::BalanceOf(server_->GetUser(user_), Sample::Currency::Point).Total(); }
    // Gives 0 while the popup is closed.
    static std::size_t Cells() {
        const Object* popup = Popup("BundleDetailPopup");
        return popup ? popup->Child("Sheet/ScrollPanel/Sections/StoryGrid")->ChildCount() : 0;
    }
};

TEST_F(BundleTest, ABoughtBundleIsShownAsBought) {
    const int before = Points();
    Shop::ShowBundle(1);
    ASSERT_TRUE(Sees("セット内容"));
    Wait(1);
    EXPECT_EQ(Cells(), 2);
    TapText("355pt で購入");
    ASSERT_TRUE(Sees("ポイントと「冬の夜更かしセット」を交換しますか？"));
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    EXPECT_EQ(Points(), before - 355);
    TapText("閉じる");
    EXPECT_TRUE(Sees("交換済み"));
    // Both stories of the bundle must be marked as bought in the app's own user data, without a
    // reload by the test.
    EXPECT_TRUE(User().isGstoryPurchase(kSoldWhole));
    EXPECT_TRUE(User().isGstoryPurchase(kByChapter));
}

// The last line says that coupons don't apply.
TEST_F(BundleTest, ShowsItsWholeCaption) {
    Shop::ShowBundle(3);
    ASSERT_TRUE(Sees("※ストーリーのクーポンは使えません。"));
    const Object& caption = *Popup("BundleDetailPopup")->Child("Sheet/ScrollPanel/Sections/Caption");
    EXPECT_EQ(caption.Get<Label>()->LineCount(), 3);
}

TEST_F(BundleTest, UpdatesItsPriceWhenASaleEnds) {
    // The sale has to be on before the home data is loaded again and the bundle is opened.
    server_->Set("sale", 1);
    Finish(Home::Reload());
    Shop::ShowBundle(1);
    ASSERT_TRUE(Sees("355pt で購入"));
    // The server's date and the app's clock move by the same three hours. The server goes first,
    // so that a request made while the clock advances already gets the later date.
    server_->SetNow(Dates::Now() + std::chrono::hours(3));
    Clock::Advance(3 * 3600);
    EXPECT_TRUE(Sees("505pt で購入"));
    // The stories must not be listed a second time after the update.
    EXPECT_EQ(Cells(), 2);
}

TEST_F(BundleTest, SaysThatAnExpiredBundleIsNoLongerSold) {
    // The reply itself succeeds, but result_status is 0 and there are no item lists. With status
    // 1, as in the test of the room items, the popup shows its contents.
    const Json::Object info{{"bundle_exchange_item_id", 1}, {"bundle_exchange_type", 0},
                            {"result_status", 0},           {"default_before_point", 1},
                            {"default_after_point", 1},     {"need_user_before_point", 1},
                            {"need_user_after_point", 1},   {"diff_point", 0}};
    server_->SetFault(CairnConfig::API_GET_BUNDLE_DETAIL, 200,
                      Sample::Wire::Success({{"bundle_info", info}}));
    Shop::ShowBundle(1);
    EXPECT_TRUE(Sees("購入期間が終了しました"));
    TapText("OK");
}

TEST_F(BundleTest, IfLoadingFailsThePreviousBundleIsHidden) {
    Shop::ShowBundle(1);
    ASSERT_TRUE(Sees("セット内容"));
    // The first bundle is opened and closed so that there are contents which could wrongly
    // reappear. The popup has to be gone before the next one opens, or its old text could be
    // found.
    TapIn("BundleDetailPopup", "Sheet/CloseButton");
    ASSERT_TRUE(WaitUntil([] { return !Popup("BundleDetailPopup"); }));
    // Set after the first bundle has loaded, so that only the second request is refused.
    server_->Refuse(CairnConfig::API_GET_BUNDLE_DETAIL, 404, "このセットは見つかりません。");
    Shop::ShowBundle(2);
    ASSERT_TRUE(Sees("このセットは見つかりません。"));
    EXPECT_FALSE(Popup("BundleDetailPopup")->Child("Sheet")->IsShown());
}

// The ID for buying is the item's ID plus 500, so a request shows which of the two was sent: item
// 12 is bought as 512.
Json::Object ClosetItem(int id, const char* name, int exchangeFlag, int releaseFlag) {
    return {{"id", id},
            {"type", 1},
            {"m_get_item_id", id},
            {"m_exchange_get_item_id", id + 500},
            {"exchange_flag", exchangeFlag},
            {"name", name},
            {"point", 80},
            {"score", 5},
            {"img", ""},
            {"active_flag", 0},
            {"new_flag", 0},
            {"info_flag", releaseFlag},
            {"release_flag", releaseFlag},
            {"release_date", ""},
            {"sort_number", id},
            {"voice_pack_flag", 1},
            {"bundle_id", 1}};
}

TEST_F(BundleTest, RoomItemsCanBeViewedOrBoughtSeparately) {
    // Each line refers to an entry of one of the lists below by its ID. Categories 16, 17 and 8 go
    // with the dress, the comment pack and the music.
    const auto line = [](int id, int category) {
        return Json::Object{{"bgiid", id}, {"bid", 1}, {"giid", id}, {"gict", category}, {"sort", id}};
    };
    const Json::Object info{{"bundle_exchange_item_id", 1}, {"bundle_exchange_type", 0},
                            {"result_status", 1},           {"default_before_point", 100},
                            {"default_after_point", 100},   {"need_user_before_point", 100},
                            {"need_user_after_point", 100}, {"diff_point", 0}};
    server_->SetFault(CairnConfig::API_GET_BUNDLE_DETAIL, 200,
                      Sample::Wire::Success({{"bundle_info", info},
                                             {"bundle_item_list", {line(11, 16), line(12, 17), line(13, 8)}},
                                             {"dress_list", {ClosetItem(11, "冬のコート", 0, 1)}},
                                             {"comment_pack_list", {ClosetItem(12, "雪の夜の声", 1, 0)}},
                                             {"bgm_list", {ClosetItem(13, "雪の曲", 0, 0)}}}));
    // This reply is the same for whatever item is asked for, so the test has to look at the ID in
    // the request as well.
    server_->SetFault(CairnConfig::API_GET_ITEM_DETAIL, 200,
                      Sample::Wire::Success({{"item_name", "冬のコート"},
                                             {"item_image", ""},
                                             {"item_details", "袖に雪が残る"},
                                             {"item_type", 16},
                                             {"m_gstory_id", 0},
                                             {"download_file_name", ""},
                                             {"m_gacha_series_id", 0}}));
    Shop::ShowBundle(1);
    ASSERT_TRUE(Sees("冬のコート"));
    Wait(1);
    // Waits for a call to the path and compares the ID in its fields. It gives false if no
    // matching call arrives in time.
    const auto asked = [this](const char* path, const char* field, int id) {
        return WaitUntil([=, this] {
            const auto calls = server_->Calls(path);
            return !calls.empty() && Json::To<int>(calls.front().fields.at(field)) == id;
        });
    };
    // The coat has its release flag set and opens its details. The voice pack has its exchange
    // flag set instead and leads to a purchase.
    TapText("冬のコート");
    EXPECT_TRUE(asked(CairnConfig::API_GET_ITEM_DETAIL, "m_get_item_id", 11));
    ASSERT_TRUE(Sees("袖に雪が残る"));
    // The details must close before the next item can be tapped.
    CommonPopupManager::ClosePopup();
    TapText("雪の夜の声");
    TapText("交換する");
    EXPECT_TRUE(asked(CairnConfig::API_GET_EXCHANGE_ITEM, "m_exchange_item_id", 512));
}

TEST_F(BundleTest, ABundleCanBeOpenedFromTheStorysPopup) {
    StoryDetail::Show(kSoldWhole);
    TapText("セット購入へ");
    EXPECT_TRUE(Sees("冬の夜更かしセット"));
    EXPECT_EQ(*PopupPanel::popupCount, 1) << "the bundle replaces the story's popup";
}

}  // namespace
