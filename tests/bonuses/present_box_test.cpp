/*
 * Opens the box with campaign items and gifts on the home screen and checks its badges, lists and
 * buttons, along with the pages and links that belong to it. The fixture prepares the reader on
 * the server first and then loads the home screen, so the app starts out with that state. OpenBox
 * enters through the button and lands on the items, while CampaignPanel::ShowGifts goes straight
 * to the gifts and can take a callback for closing. Several tests leave the scene or change the
 * app's shared data while the box is in use, because the box must cope with both.
 */
#include "account/links/campaign_url_reward_dao.h"
#include "bonuses/campaigns/box/campaign_panel.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/at_start.h"
#include "sample/server/calls/gift_box.h"
#include "sample/server/http/wire.h"
#include "sample/server/stories/reading.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/web/web_pages.h"
#include "shell/web/web_view_popup.h"
#include "tests/support/story_run.h"

using namespace SessionDataKey;

namespace {

// The reader has finished a chapter and got an item for it. Three presents are in the gift box.
class PresentBoxTest : public StoryRun {
protected:
    PresentBoxTest() {
        server_->Set("presents", 0);
        Tacet::TcPermanentData::SetData(PrefsDataKey::TUTORIAL_SKIP_FLAG, "1");  // no presents or offers
        ChangeReader([](Sample::User& user) {
            Sample::StatePart(user, Sample::kRead)[std::to_string(kScenario)] = 1;
            const DateTime now = Dates::Now();
            // The order decides the stock IDs: the points get 1, the hearts 2 and 3. A test below
            // relies on this.
            Sample::PutIntoGiftBox(user, now, {.name = "100ポイント", .giver = "チャレンジ", .points = 100});
            Sample::PutIntoGiftBox(user, now, {.name = "ハート3個", .giver = "お詫び", .hearts = 3});
            Sample::PutIntoGiftBox(user, now, {.name = "ハート2個", .giver = "チャレンジ", .hearts = 2});
        });
        AtStart::Run();
        Go(SceneName::HomeScene);
        // An ASSERT can't be used in a constructor, because it returns from the function, so this
        // only records the failure.
        EXPECT_TRUE(Sees("今日から無料で読める"));
        Wait(1);
    }
    static void OpenBox() {
        Tap("CampaignButton");
        ASSERT_TRUE(Sees("獲得アイテム"));
        Wait(1);
    }
    // Looks the sheet up anew on each call, so it is also right after a change of scene. The panel
    // must exist, but may be hidden.
    static Object& Sheet() { return *Object::Find("CampaignPanel")->Child("Sheet"); }
};

TEST_F(PresentBoxTest, CampaignItemsAreMarkedNewUntilTheyAreOpened) {
    OpenBox();
    ASSERT_TRUE(WaitUntil([] { return Sheet().Child("Box/Items/Table/Titles/1") != nullptr; }));
    Wait(1);
    // The same object is checked before and after the item is opened, so the badge has to vanish
    // from the list that is already there.
    const Object& title = *Sheet().Child("Box/Items/Table/Titles/1");
    EXPECT_TRUE(title.Child("Badge")->IsShown());
    TapText("アイテムを見る");
    ASSERT_TRUE(Sees("蓮の栞プレゼント"));
    Wait(1);
    EXPECT_FALSE(title.Child("Badge")->IsShown());
}

TEST_F(PresentBoxTest, TheButtonHasABadgeUntilTheBoxIsOpened) {
    const Object& button = *Object::Find("CampaignButton");
    EXPECT_TRUE(button.Child("New")->IsShown());
    EXPECT_FALSE(button.Child("CouponBalloon")->IsShown());
    // Changing the reader's data is enough: the button notices the new date by itself within the
    // second.
    EditUser().couponLatestDate = "2026-12-24 00:00:00";
    Wait(1);
    EXPECT_TRUE(button.Child("CouponBalloon")->IsShown());
    OpenBox();
    Tap(*Sheet().Child("Box/Header/CloseButton"));
    Wait(2);
    EXPECT_FALSE(button.Child("New")->IsShown());
    // The box opens on the items again, so the gifts haven't been looked at. Their tab keeps its
    // badge although the button has lost its own.
    OpenBox();
    EXPECT_FALSE(Sheet().Child("Box/ReceiveItemTab/New")->IsShown()) << "this tab has been seen";
    EXPECT_TRUE(Sheet().Child("Box/GiftTab/New")->IsShown());
}

TEST_F(PresentBoxTest, WhileATicketIsActiveNewCouponsAreNotAnnounced) {
    const Object& balloon = *Object::Find("CampaignButton")->Child("CouponBalloon");
    EditUser().couponLatestDate = "2026-12-24 00:00:00";
    Wait(1);
    EXPECT_TRUE(balloon.IsShown());
    // The ticket is in use and has two hours left, from 10:00 to 12:00. The balloon was visible
    // just before, so it is the ticket that hides it.
    auto& ticket = EditUser().unlimitedTicketInfo.emplace();
    ticket.ticketUseStatus = kTicketInUse;
    ticket.nowTime = "2026-12-24 10:00:00";
    ticket.limitTime = "2026-12-24 12:00:00";
    Object::FindFirst<HeaderFooterPanel>()->SetUnlimitedTicket();
    Wait(1);
    EXPECT_FALSE(balloon.IsShown());
}

TEST_F(PresentBoxTest, SaysThatThereAreNoItemsIfTheServerSendsNone) {
    CampaignPanel::ShowGifts();
    ASSERT_TRUE(Sees("100ポイント"));
    Wait(1);
    // ShowGifts opened the other tab, so the items still count as unseen.
    EXPECT_TRUE(Sheet().Child("Box/ReceiveItemTab/New")->IsShown());
    Tap(*Sheet().Child("Box/Header/CloseButton"));
    Wait(1);
    // A success without titles must be treated like an empty list. The box asks again each time it
    // opens, so the change takes effect with the next call.
    server_->SetFault(CairnConfig::API_GET_CAMPAIGN_TITLE, 200, Sample::Wire::Success({}));
    CampaignPanel::ShowGifts();
    Wait(1);  // until the box has loaded
    Tap(*Sheet().Child("Box/ReceiveItemTab"));
    EXPECT_TRUE(Sees("獲得アイテムはありません"));
}

TEST_F(PresentBoxTest, PresentsCanBeReceivedOneByOneOrAllAtOnce) {
    const int points = User().TotalPoint(), hearts = User().Heart();
    int closed = 0;
    CampaignPanel::ShowGifts([&] { ++closed; });
    ASSERT_TRUE(Sees("100ポイント"));
    Wait(1);
    const Object& news = *Sheet().Child("Box/GiftTab/New");
    EXPECT_TRUE(news.IsShown());
    server_->Delay(CairnConfig::API_GIFT_BOX_STOCK_RECEIVE, std::chrono::milliseconds(200));
    // Row 1 holds the 100 points, and the two presents with hearts stay in the box.
    Tap(*Sheet().Child("Box/Gifts/Table/1/GetButton"));
    ASSERT_TRUE(Sees("受取りが完了しました"));
    EXPECT_EQ(User().TotalPoint(), points + 100);
    Wait(1);
    CommonPopupManager::ClosePopup();
    TapText("すべて受け取る");
    // The two remaining presents are added up in one message: 3 and 2 hearts make 5.
    ASSERT_TRUE(Sees("ハート：5個"));
    EXPECT_EQ(User().Heart(), hearts + 5);
    CommonPopupManager::ClosePopup();
    Wait(1);
    EXPECT_TRUE(Sees("受取れるポイント"));
    EXPECT_FALSE(news.IsShown());
    // The IDs are sent in one request, joined by commas. Present 1 was taken before and must not
    // be among them.
    EXPECT_EQ(LastCall(CairnConfig::API_GIFT_BOX_STOCK_RECEIVE).at("u_stock_id"), "2,3");
    Tap(*Sheet().Child("Box/Header/CloseButton"));
    // Checked right after the tap: the callback doesn't wait for the sheet to disappear.
    EXPECT_EQ(closed, 1);
    Wait(1);
    EXPECT_FALSE(Sheet().IsShown());
}

// The reader opened the box from the challenges, and started a story there.
TEST_F(PresentBoxTest, ABoxReopenedAfterAStoryKeepsItsCloseCallback) {
    // In the first round the box comes back by itself on My Page. In the second, the reader goes
    // home and opens a new box, which must not inherit the old callback.
    for (const auto& [next, reopens] :
         {std::pair(SceneName::MyPageScene, true), {SceneName::HomeScene, false}}) {
        int closed = 0;
        CampaignPanel::ShowGifts([&] { ++closed; });
        ASSERT_TRUE(Sees("100ポイント"));
        // These two values make the next scene open the story's popup again, with the box beneath
        // it. With 0, nothing is reopened.
        SessionData::Set(STORY_DETAIL_POPUP_FLAG, reopens ? 1 : 0);
        SessionData::Set(GSTORY_ID, kStory);
        Go(next);
        ASSERT_TRUE(Arrives(next));
        if (reopens) {
            ASSERT_TRUE(WaitUntil([] { return Popup("StoryDetailPopup") != nullptr; }));
            ASSERT_TRUE(Sees("100ポイント"));
            Wait(2);
            // Counted while the story's popup still covers the box. Closing it must make the box
            // load its gifts again, since they may have changed in the meantime.
            const std::size_t calls = CountCalls(CairnConfig::API_GIFT_BOX_STOCK_RECEIVE);
            CommonPopupManager::ClosePopup();
            EXPECT_TRUE(
                WaitUntil([&] { return CountCalls(CairnConfig::API_GIFT_BOX_STOCK_RECEIVE) > calls; }));
        } else {
            OpenBox();
        }
        Wait(1);
        Tap(*Sheet().Child("Box/Header/CloseButton"));
        Wait(1);
        // The callback refers to this round's variable, so each round closes its box before the
        // variable goes away.
        EXPECT_EQ(closed, reopens ? 1 : 0);
    }
}

TEST_F(PresentBoxTest, RunningCampaignsCanBeSortedByStartOrEnd) {
    OpenBox();
    TapText("実施中のキャンペーン一覧");
    ASSERT_TRUE(WaitUntil([] {
        const Object* list = Popup("CampaignListPopup");
        return list && list->Child("ScrollPanel/Grid/5");
    }));
    Wait(1);
    const Object& list = *Popup("CampaignListPopup")->Child("ScrollPanel/Grid");
    // Campaigns are laid out from left to right, so a smaller x means an earlier place.
    EXPECT_LT(list.Child("5")->Position().x, list.Child("1")->Position().x)
        << "the newest campaign comes first";
    // As if a page above the list had reset the campaigns, and loading them again had failed.
    CampaignTitleListDao::Reset();
    // The open list has to go on sorting and opening campaigns with the data it already holds.
    campaignsAndCoupons->titles.clear();
    TapText("新着順");
    TapText("終了間近順");
    Tap(*list.Child("1"));
    ASSERT_TRUE(Sees("書店の紙袋プレゼント"));
    // The mode chosen last is remembered for the session, and 1 stands for sorting by the end.
    EXPECT_EQ(SessionData::Get<int>(CAMPAIGNPOPUP_SELECT_DISPLAY_MODE), 1);
}

TEST_F(PresentBoxTest, AnItemIsSentToTheAddressEnteredOnItsPage) {
    OpenBox();
    ASSERT_TRUE(WaitUntil([] { return Sheet().Child("Box/Items/Table/Titles/1") != nullptr; }));
    Tap(*Sheet().Child("Box/Items/Table/Titles/1"));
    TapText("蓮の栞プレゼント");
    // Used twice, for the page opened by the reader and for the one reopened after the change of
    // scene.
    const auto isThere = [] {
        const auto* page = Object::FindFirst<WebViewPopup>();
        return page && page->IsOurs();
    };
    ASSERT_TRUE(WaitUntil(isThere, 60));
    Wait(2);
    // As if the page had opened a story, and the reader had returned.
    WebPages::SetPageToReopen(Object::FindFirst<WebViewPopup>()->Url());
    Go(SceneName::MyPageScene);
    ASSERT_TRUE(Arrives(SceneName::MyPageScene));
    ASSERT_TRUE(WaitUntil(isThere, 60));
    Wait(2);
    // Calls what the page itself would call when the form is finished: a name, followed by the
    // fields in the form of a query.
    Object::FindFirst<WebViewPopup>()->callbackAction(
        "FinishInput&delivery_item_id=1&last_name=雨野&address1=港");
    ASSERT_TRUE(Sees("お届け先入力が完了しました。"));
    Wait(1);
    const Json::Object sent = LastCall(CairnConfig::API_ADDRESS_INPUT);
    // The page's delivery_item_id is sent on as the number "id", while address1 keeps its name and
    // its text.
    EXPECT_EQ(sent.at("id"), 1);
    EXPECT_EQ(sent.at("address1"), "港");
    TapText("閉じる");
    Wait(2);
    EXPECT_TRUE(Sees("蓮の栞プレゼント"));
}

TEST_F(PresentBoxTest, ARewardLinkGivesItsPresentOnce) {
    const int hearts = User().Heart();
    // Follows the link and waits for the server's answer. A result of 0 means that nothing was
    // given, for an unknown code as well as for one used before.
    const auto follow = [](const char* code) { return Result(CampaignUrlRewardDao::Using(code)); };
    EXPECT_EQ(follow("NOSUCHCODE").result, 0);
    EXPECT_EQ(follow("AMENOYORU").webviewFileName, "/webview/reward.php")
        << "the app sends the link's own code";
    EXPECT_EQ(User().Heart(), hearts + 3);
    EXPECT_EQ(follow("AMENOYORU").result, 0);
    EXPECT_EQ(User().Heart(), hearts + 3);
}

}  // namespace
