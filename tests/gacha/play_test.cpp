/*
 * Plays events from the tap on the price to the won items, and reopens a past event with points. A
 * play passes through the choice of a coupon, if there are any, and a question that shows the
 * balance before and after. Only the confirmed question sends the call. Several tests interrupt
 * this path with a refusal or a lost call and then check that nothing was paid twice. The last
 * tests check two plain functions without a screen.
 */
#include "gacha/play/gacha_play_effect_controller.h"
#include "gacha/release/gacha_event_release_popup.h"
#include "gacha/result/gacha_result_effect_controller.h"
#include "sample/server/http/wire.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "tests/gacha/gacha_run.h"

namespace {

class GachaPlayTest : public GachaRun {
protected:
    // Replaces the reader's whole record for the running event on the server, so 0 takes away free
    // plays given earlier. The app learns of it only with its next answer from the server.
    void GiveFreePlays(int plays) {
        server_->ChangeUser(ReaderId(), [=](Sample::User& user) {
            Sample::StatePart(user, "gacha")[std::to_string(kRunning)] = {{"given", plays}};
        });
    }
};

TEST_F(GachaPlayTest, PlayingWithHeartsWinsAnItem) {
    Open(kRunning);
    TapButton("SubGachaTexture");
    TapText("使わない");
    // One play costs 5 hearts, so 33 of the 38 are left.
    ASSERT_TRUE(Sees("所持ハート　38 コ　▶　33 コ"));
    Confirm();
    ASSERT_TRUE(Sees("ハートをひとつ選んでください"));
    Tap(*Object::Find("Effect")->Child("HeartRed"));
    Wait(2.4f);
    ASSERT_TRUE(Sees("ここへは、よく一人で来ていました"));
    EXPECT_EQ(User().Heart(), 33);
    ASSERT_TRUE(Sees("イベントへ"));
    Tap(*Object::Find("Page")->Child("Reveal/ItemIcon"));
    ASSERT_TRUE(Sees("橋の灯りは"));
    Wait(2);
}

TEST_F(GachaPlayTest, PlayingSeveralTimesAtOnceCanCompleteTheEventsPicture) {
    SkipEffect();
    Open(kRunning);
    TapButton("MultiGachaTexture");
    ASSERT_TRUE(Sees("まとめて 30ハート OFF"));
    TapText("イベントまとめて 30ハート OFF");
    TapText("使う");
    // The coupon takes 30 off the price of 50. The remaining 20 hearts leave 18 of 38.
    ASSERT_TRUE(Sees("必要なハート：♥  20コ"));
    TapText("OK");
    ASSERT_TRUE(Sees("受け取ったアイテム", 60));
    Wait(2);
    EXPECT_EQ(User().Heart(), 18);
    TapIn("GachaEventResultPopup", "CloseButton");
    ASSERT_TRUE(Sees("アイテム5個獲得特典"));
    TapIn("GachaPlayCountItemPopup", "CloseButton");
    TapText("取得済みアイテム");
    ASSERT_TRUE(Arrives(SceneName::GachaEventItemListScene));
    TapText("イラストを見る");
    Wait(2);
    EXPECT_TRUE(Sees("一枚の絵が完成します"));
    ASSERT_TRUE(Sees("アイテム一覧へ"));
    ASSERT_TRUE(Sees("イラストを保存"));
    Wait(1);
    EXPECT_FALSE(Object::Find("CompletePanel")->Child("Complete/Promise")->IsShown())
        << "the picture is complete";
    TapText("アイテム一覧へ");
    TapText("イラストを見る");
    // Stops while the effect would still be running if it had started a second time.
    Wait(0.7f);
    EXPECT_FALSE(Object::Find("CompletePanel")->Child("Complete/Burst")->IsShown())
        << "the effect plays only once";

    // Opens the result of the same play again. The list of items comes back, but the bonus must
    // not.
    Go(SceneName::GachaEventResultScene);
    ASSERT_TRUE(Sees("受け取ったアイテム", 60));
    TapIn("GachaEventResultPopup", "CloseButton");
    Wait(2);
    EXPECT_FALSE(Popup("GachaPlayCountItemPopup")) << "the bonus is shown only once";
}

TEST_F(GachaPlayTest, WithTooFewHeartsNoPlayIsSentToTheServer) {
    Open(kRunning);
    TapButton("MultiGachaTexture");
    TapText("使わない");
    // The price of 50 is more than the 38 hearts that the reader has, so the app has to stop
    // before the call.
    ASSERT_TRUE(Sees("必要なハート：♥  50コ"));
    TapText("閉じる");
    EXPECT_TRUE(Sees("使わない")) << "the list of coupons is still open";
    EXPECT_THAT(server_->Calls(CairnConfig::API_GACHA_PLAY), testing::IsEmpty());
    TapIn("CouponStoryListPopup", "ReturnButton");
    EXPECT_TRUE(WaitUntil([] { return PopupPanel::popupCount == 0; }));
}

TEST_F(GachaPlayTest, SubscribersWithTooFewHeartsAreNotOfferedAPlan) {
    Open(kRunning);
    // Without coupons, a tap on the price leads straight to the question about hearts.
    gachaEvent->gachaCouponList.clear();
    // Makes the reader a subscriber in the app's data only; the server isn't asked.
    EditUser().customSubscribeContinueMonthInfo = {{std::to_string(MasterDao::getCustomLowPlanItemId()), 1}};
    EditUser().freeHeart = 0;
    TapButton("SubGachaTexture");
    ASSERT_TRUE(Sees("必要なハート：♥  5コ"));
    EXPECT_TRUE(Sees("ハート購入"));
    EXPECT_FALSE(Sees("プランへ入会", 0));
    CommonPopupManager::ClosePopup();
    // The limit itself: 5 hearts for a price of 5 must be enough.
    EditUser().freeHeart = 5;
    TapButton("SubGachaTexture");
    EXPECT_TRUE(Sees("ハートを贈りますか")) << "the reader has exactly enough hearts";
}

TEST_F(GachaPlayTest, IfAPlanFromTheShopIncludesFreePlaysNoHeartsAreNeeded) {
    Open(kRunning);
    gachaEvent->gachaCouponList.clear();
    EditUser().freeHeart = 0;
    TapButton("MultiGachaTexture");
    TapText(Message::SubscribeButtonText);
    // The free plays are given while the shop is open, so the app can only know of them from what
    // it loads after the reader has joined. The question then shows 38 hearts before and after.
    GiveFreePlays(3);
    JoinPlanInShop();
    EXPECT_TRUE(Sees("所持ハート　38 コ　▶　38 コ"));
}

// The screen of the last result stays open below the question, and offers the next play.
TEST_F(GachaPlayTest, IfAPlayIsRefusedTheNextPlayKeepsItsPrice) {
    Open(kRunning);
    // A successful play comes first, so that there is a last result with a price of 5 that the
    // refused play could overwrite.
    ASSERT_EQ(Result(GachaPlayDao::Using({.eventId = kRunning, .fullPrice = 5})),
              GachaPlayDao::Outcome::Answered);
    ASSERT_EQ(gachaPlay->exchangeHeartNumber, 5);
    EditUser().freeHeart = 5;
    TapButton("SubGachaTexture");
    TapText("使わない");
    server_->Refuse(CairnConfig::API_GACHA_PLAY, 500, "いまは贈れません。");
    Confirm();
    ASSERT_TRUE(Sees("いまは贈れません。"));
    EXPECT_EQ(gachaPlay->exchangeHeartNumber, 5);
}

TEST_F(GachaPlayTest, RetryingAFreePlayCostsNothingEvenIfNoneAreLeft) {
    GiveFreePlays(1);
    Open(kRunning);
    TapButton("SubGachaTexture");
    // Here the call itself is lost and not just its reply, so the server hasn't counted the play.
    server_->LoseCall(CairnConfig::API_GACHA_PLAY);
    Confirm();
    ASSERT_TRUE(Sees("リトライ"));
    // The free play disappears before the retry. The retry must still be sent as the free play
    // that the reader confirmed.
    GiveFreePlays(0);
    TapText("リトライ");
    Wait(3);
    TapButton("SubGachaTexture");
    TapText("使わない");
    // The next play starts from 38 hearts, so the retry was free. Otherwise this would show 33 and
    // 28.
    ASSERT_TRUE(Sees("所持ハート　38 コ　▶　33 コ"));
}

TEST_F(GachaPlayTest, ReopeningAPastEventWorksDespiteLostReplies) {
    SkipEffect();
    SetReaderBalance(Sample::Currency::Point, 300);
    Open(kPast);
    TapButton("GachaTexture");
    ASSERT_TRUE(Sees("所持ポイント 300pt"));
    TapIn("GachaEventReleasePopup", "ExchangeReleaseButton");
    ASSERT_TRUE(Sees("300pt ▶ 0pt"));
    // The points are already spent on the server when the reply is lost. The app has to recognise
    // that the event is open, as the 300 points can't be paid again.
    server_->LoseReply(CairnConfig::API_GACHA_BACK_NUMBER);
    TapIn("GachaReleaseExchangePopup", "ExchangeButton");
    ASSERT_TRUE(Sees("を解放しました"));
    EXPECT_EQ(User().TotalPoint(), 0);
    TapText("イベントページ");
    ASSERT_TRUE(Sees("無料"));
    TapButton("GachaTexture");
    server_->LoseReply(CairnConfig::API_GACHA_PLAY);
    Confirm();
    ASSERT_TRUE(Sees("アイテムは届いています"));
    TapText("OK");
    ASSERT_TRUE(Sees("港の朝"));
    EXPECT_EQ(User().Heart(), 38);
    // The app finds the won item without repeating the play.
    EXPECT_THAT(server_->Calls(CairnConfig::API_GACHA_PLAY), testing::SizeIs(1));
}

TEST_F(GachaPlayTest, SaysWhyAPastEventStaysClosed) {
    struct Case {
        int status;
        const char* words;
        SceneName next;
    };
    using enum SceneName;
    SessionData::Set(SessionDataKey::GACHA_EVENT_SCENE_GACHA_ID, kPast);
    // Status 2 and the unlisted 7 have the same words but lead to different screens.
    for (const auto& [status, words, next] : {Case{1, "ポイントが不足しています", GachaEventTopScene},
                                              {2, "不明なエラーが発生しました", GachaEventItemListScene},
                                              {7, "不明なエラーが発生しました", GachaEventTopScene}}) {
        // Starts each round from another scene. Otherwise, Arrives() could be satisfied by the
        // scene that the round before left open.
        Go(HomeScene);
        ASSERT_TRUE(Arrives(HomeScene));
        server_->SetFault(CairnConfig::API_GACHA_BACK_NUMBER, 200,
                          Sample::Wire::Success({{"use_status", status}}));
        GachaReleaseExchangePopup::Open({.eventId = kPast, .points = 300});
        TapIn("GachaReleaseExchangePopup", "ExchangeButton");
        ASSERT_TRUE(Sees(words)) << status;
        TapText("OK");
        ASSERT_TRUE(Arrives(next));
    }
}

TEST(GachaAnimation, DependsOnTheFirstItemAndTheNumberOfItems) {
    const auto items = [](std::vector<GACHA_RATE> rates) {
        std::vector<GetItemInfoDto> list(rates.size());
        for (std::size_t place = 0; place < rates.size(); ++place) list[place].rate = rates[place];
        return GetAnimationName(list);
    };
    using enum GACHA_RATE;
    // The rate of the first item gives the name, even if a better item follows. More than one item
    // adds "_10", whatever their number, and an empty list gives an empty name.
    EXPECT_EQ(items({RARE}), "GetRare");
    EXPECT_EQ(items({NORMAL, SUPER_RARE}), "GetNormal_10");
    EXPECT_EQ(items({SUPER_RARE}), "GetUltraRare");
    EXPECT_EQ(items({}), "");
}

TEST(GachaComment, WrapsAtTheGivenLength) {
    // The length counts characters, not bytes. In the last case, the line break already in the
    // text starts a new count, so no other is added.
    EXPECT_EQ(WrapText("あいうえお", 2), "あい\nうえ\nお");
    EXPECT_EQ(WrapText("あいうえ", 2), "あい\nうえ") << "there is no line break at the end";
    EXPECT_EQ(WrapText("あ\nいう", 2), "あ\nいう");
}

}  // namespace
