// The list of the reader's coupons, and their details.

#include <gmock/gmock.h>

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "coupons/detail/coupon_detail_popup.h"
#include "coupons/owned/coupon_list_popup.h"
#include "interfaces/coupons.h"
#include "sample/server/http/wire.h"
#include "sample/server/readers/belongings.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "state/user/user_dao.h"
#include "tests/support/started_screen.h"

using testing::ElementsAre;

namespace {

// Adds an expired coupon to those the sample reader already owns, before a test opens the list or
// the details.
class OwnedCouponsTest : public StartedScreen {
protected:
    static constexpr int kExpired = 505;

    OwnedCouponsTest() {
        // The reader's coupons are stored as counts under their item id as text, so this gives the
        // reader one coupon 505.
        ChangeReader(
            [](Sample::User& user) { Sample::StatePart(user, "coupons")[std::to_string(kExpired)] = 1; });
    }
    // Reads the names from the rows on the screen, in their order from the top. The list must be
    // open, or there is no popup to look in.
    static std::vector<std::string> Names() {
        std::vector<std::string> names;
        for (const Object* row :
             Object::FindFirst<CouponListPopup>()->Host().Child("ScrollPanel/Grid")->Children())
            names.push_back(row->Child("Name")->Get<Label>()->Text());
        return names;
    }
};

TEST_F(OwnedCouponsTest, UsableCouponsAreListedFirst) {
    Coupons::ShowList();
    ASSERT_TRUE(Sees("秋の夜長クーポン"));
    Wait(1);
    EXPECT_EQ(Names().front(), "FREE 1 Hour Unlimited Reading Ticket") << "the newest coupon comes first";
    EXPECT_EQ(Names().back(), "秋の夜長クーポン") << "expired coupons come last";
    // The label of the current order opens the choice of orders; the second tap picks the one by
    // nearest end.
    TapText("獲得順");
    TapText("期限が近い順");
    Wait(1);
    EXPECT_EQ(Names().at(1), "ストーリー 100pt OFF クーポン");
    // The expired coupon has the earliest end of all, yet sorting by end must not bring it to the
    // top.
    EXPECT_EQ(Names().back(), "秋の夜長クーポン");
    const std::vector<std::string> before = Names();
    TapText("ストーリー 100pt OFF クーポン");
    ASSERT_TRUE(Sees("100ポイントお得"));
    Wait(1);
    // Closes only the details; the list below stays open and loads its coupons again.
    CommonPopupManager::ClosePopup();
    Wait(2);
    EXPECT_EQ(Names(), before) << "reloading keeps the order";
}

TEST_F(OwnedCouponsTest, ClosingTheListMarksItsCouponsAsSeen) {
    Coupons::ShowList();
    ASSERT_TRUE(Sees("NEW"));
    // Moves the clock while the list is open, so that the stored date can only match if it is
    // taken on closing.
    Dates::SetNow(Dates::Now() + std::chrono::hours(1));
    Object::FindFirst<CouponListPopup>()->OnCloseButton();
    EXPECT_EQ(Tacet::TcPermanentData::GetData(PrefsDataKey::COUPON_LATEST_GET_DATE),
              Dates::Text(Dates::Now()));
}

TEST_F(OwnedCouponsTest, AnExpiredCouponIsShownAsExpired) {
    Coupons::ShowSmallDetail(kExpired);
    EXPECT_TRUE(Sees("期限切れ"));
}

TEST_F(OwnedCouponsTest, APlaceholderIsShownUntilTheTicketsPictureLoads) {
    Coupons::ShowSmallDetail(kExpired);
    ASSERT_TRUE(Sees("期限切れ"));
    // The part that stands in for the picture: it has to be hidden once the picture has arrived.
    const Object& ticket = *Object::Find("Card")->Child("Own");
    EXPECT_TRUE(WaitUntil([&ticket] { return !ticket.IsShown(); }));
}

TEST_F(OwnedCouponsTest, TheDetailsOfACouponListItsStories) {
    Coupons::ShowDetail(502);
    ASSERT_TRUE(Sees("▼ 対象ストーリーをチェック"));
    ASSERT_TRUE(Sees("高瀬 蓮 本編"));
    EXPECT_FALSE(Sees("第一幕 雪の契約", 0.1f)) << "stories without paid answers aren't listed";
    TapText("高瀬 蓮 本編");
    ASSERT_TRUE(Sees("あとで読む")) << "the story's popup opens";
    Wait(1);
}

TEST_F(OwnedCouponsTest, AFilterIsClearedWhenItsTitleIsRemoved) {
    // Replaces the server's reply with one story for each given title; title 2 gets the story 201.
    const auto answer = [this](std::initializer_list<int> titles) {
        Json::Array stories;
        for (const int title : titles)
            stories.push_back({{"name", fmt::format("物語{}", title)},
                               {"m_gstory_id", title * 100 + 1},
                               {"m_title_id", title},
                               {"genre_type", 1}});
        server_->SetFault(CairnConfig::API_GET_COUPON_DETAIL, 200,
                          Sample::Wire::Success({{"applicable_gstory_list", stories}}));
    };
    answer({1, 2, 3});
    Coupons::ShowDetail(502);
    ASSERT_TRUE(Sees("物語1"));
    Wait(1);
    // Filters by title 2, which hides the story of title 1 but leaves that of title 2 to be tapped
    // below.
    Tap(*Object::FindFirst<CouponDetailPopup>()->Host().Child("ScrollPanel/Page/TitlePanel/Grid/2"));
    // A time of 0 checks the screen as it is now, without waiting for the text to appear.
    EXPECT_FALSE(Sees("物語1", 0));
    // From now on the server leaves out title 2. Closing the story's popup reloads the details,
    // and a filter still set to that title would hide the remaining stories.
    answer({1, 3});
    TapText("物語2");
    ASSERT_TRUE(Sees("あとで読む"));
    Wait(1);
    CommonPopupManager::ClosePopup();
    EXPECT_TRUE(Sees("物語1"));
}

TEST_F(OwnedCouponsTest, ACouponForASpecialStoryOpensTheSpecialTab) {
    Coupons::ShowDetail(501);
    // The story is visible without choosing a tab, so the details opened on the special one; the
    // main tab has nothing for this coupon.
    ASSERT_TRUE(Sees("柏木さんの帽子"));
    TapText("メイン");
    ASSERT_TRUE(Sees("対象のストーリーはありません"));
}

TEST_F(OwnedCouponsTest, TheDetailsOfAGachaCouponShowItsEvents) {
    Coupons::ShowDetail(503);
    ASSERT_TRUE(Sees("▼ VIPルーム「イベント」をチェック"));
    const Object* banner = Object::FindFirst<CouponDetailPopup>()->Host().Child("ScrollPanel/Page/GachaGrid");
    // The sign for loading disappears when the banner's picture is there.
    EXPECT_TRUE(WaitUntil([&] { return !banner->Children().front()->Child("Loading")->IsShown(); }));
    Wait(1);
}

TEST_F(OwnedCouponsTest, TheDetailsOfATicketSuggestTitlesToANewReader) {
    Coupons::ShowDetail(504);
    ASSERT_TRUE(Sees("まずはお気に入りの作品を見つけよう！"));
    Wait(2);
}

TEST_F(OwnedCouponsTest, TheDetailsPopupClosesIfTheCouponIsNoLongerOwned) {
    // The plus turns both lambdas into plain function pointers. Without it they would have
    // different types and couldn't share a list.
    for (const auto& show : {+[] { Coupons::ShowDetail(999); }, +[] { Coupons::ShowSmallDetail(999); }}) {
        show();
        // No popup may be left, although nothing here closes one.
        EXPECT_TRUE(WaitUntil([] { return PopupPanel::popupCount == 0; }));
    }
}

TEST_F(OwnedCouponsTest, AnnouncesRewardsAndBirthdayCoupons) {
    // Three rewards with 1, 2 and 3 coupons, which makes the total of 6 set below. The last one is
    // expected as クーポン2 with 3 pieces.
    EditUser().getRewardInfoList.resize(3);
    for (int i = 0; i < 3; ++i) {
        GetRewardInfoDto& reward = EditUser().getRewardInfoList[i];
        reward.couponName = fmt::format("クーポン{}", i);
        reward.count = i + 1;
    }
    EditUser().rewardDataCount = 6;
    Coupons::ShowRewards();
    ASSERT_TRUE(Sees("・クーポン2 クーポン×3枚"));
    Wait(1);
    // Showing the rewards empties the list, so they aren't announced a second time.
    EXPECT_TRUE(User().getRewardInfoList.empty());
    TapText("閉じる");
    Wait(1);

    BirthdayCouponListDto birthday;
    // This id decides which coupon's details the button opens further down.
    birthday.mGetItemId = 501;
    birthday.conditionType = "お誕生日";
    birthday.couponName = "ストーリー 100pt OFF";
    birthday.count = 1;
    Coupons::ShowBirthdayCoupon(birthday);
    ASSERT_TRUE(Sees("[お誕生日]特典"));
    TapText("今すぐ確認");
    ASSERT_TRUE(Sees("100ポイントお得"));
    Wait(1);
}

}  // namespace
