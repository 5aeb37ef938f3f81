// What readers pay for.
#pragma once

#include <gmock/gmock.h>

#include "bonuses/gifts.h"
#include "bonuses/gifts/box/gift_dao.h"
#include "core/net/prefab_paths.h"
#include "dailyfree/dailyfree.h"
#include "gacha/gacha_play_dao.h"
#include "gacha/release/gacha_event_release_popup.h"
#include "myroom/myroom.h"
#include "platform/ui/controls/input_field.h"
#include "shell/popups/common_popup_manager.h"
#include "storydetail/storydetail.h"
#include "tests/shop/payments/payments_run.h"
#include "vote/exchange/vote_ticket_popup.h"

// Plays purchases the way a reader makes them: an act prepares the account where needed, opens the
// popup or scene, taps through its questions and waits for the sign of success. A few acts skip
// the screen and call the request directly. Change() edits the account on the server and then
// reloads it in the app, so it comes before anything is opened. The acts are public because tables
// outside the class take their addresses. Fixed sums such as 1230 points rest on the sample
// reader's starting balance, so a change there has to be followed here.
class TakingActs : public PaymentsRun {
public:
    void BuyStory() {
        StoryDetail::ShowStoryExchange(kSoldWhole);
        ASSERT_TRUE(Sees("を交換しますか？"));
        // Fresh questions are meant to ignore taps, as EachQuestionTest demands; without this
        // pause the yes would be lost. The same goes for the other pauses before a tap.
        Wait(1);
        TapText("はい");
        EXPECT_TRUE(Sees("交換が完了しました"));
    }
    void TakeStoryWithPlan() {
        // Writes an order for the plan into the account, dated now. The popup then offers
        // TicketButton, with two stories left, and one after the act.
        Change([](Sample::User& user) {
            const std::int64_t now = Dates::Now().time_since_epoch().count();
            Sample::Part(user, "orders")["1"] = {
                {"product", "pirou.plan.normal"}, {"price", 1100}, {"time", now}};
        });
        StoryDetail::ShowStoryExchange(kSoldWhole);
        ASSERT_TRUE(Sees("ストーリーを入手しますか？"));
        Wait(1);
        Tap("TicketButton");
        ASSERT_TRUE(Sees("残り:2ストーリー"));
        Wait(1);
        TapText("入手する");
        EXPECT_TRUE(Sees("残り:1ストーリー"));
    }
    void OpenChapterEarly() {
        // The chapter before has to be read first. The price is 20 points, so 1230 left means 1250
        // at the start.
        ReadChapter(203011);
        StoryDetail::ShowEarlyRelease(kOverTime, 3012);
        ASSERT_TRUE(Sees("20ポイント"));
        Wait(1);
        TapText("はい");
        EXPECT_TRUE(WaitUntil([] { return User().TotalPoint() == 1230; }));
    }
    void Choose() {
        ReadToQuestion();
        Tap(*ScriptEngine::NSelectorDialog::Singleton()->GetChoice(2));
        // Waits for the app's own copy of the balance, which changes only after the reply has been
        // dealt with.
        EXPECT_TRUE(WaitUntil([] { return User().Heart() == 35; }));
    }
    void BuyAllChoices() {
        AskForAllChoices();
        TapText("はい");
        EXPECT_TRUE(WaitUntil([] { return User().Heart() == 29; }));
    }
    void PlayEvent() {
        // Any outcome but Failed will do, as the act is about paying and not about what is drawn.
        EXPECT_NE(Result(GachaPlayDao::Using({.seriesId = 1, .hearts = 5})), GachaPlayDao::Outcome::Failed);
    }
    void ReopenEvent() {
        GachaReleaseExchangePopup::Open({.seriesId = 2, .points = 300, .title = "港の朝"});
        Wait(1);
        Tap("ExchangeButton");
        EXPECT_TRUE(Sees("を解放しました"));
    }
    void MeetNext() { EXPECT_EQ(Result(DailyFree::BringNext(1)), true); }
    void GiveStory() {
        Gifts::Give({1'000'201, "冬の伯爵と薔薇の契約", "第一幕 雪の契約"});
        Wait(1);
        // The gift needs a receiver the server knows, so a new account is made and its id typed
        // in.
        Object::Find("GiftPopup(Clone)")->First<InputField>()->SetText(server_->AddUser().id);
        TapText("ご確認");
        ASSERT_TRUE(Sees("ギフトの確認"));
        Wait(1);
        Tap(*Object::Find("GiftPopup(Clone)")->Child("Confirm/SendButton"));
        EXPECT_TRUE(Sees("ギフトを贈りました"));
    }
    void EmptyGiftBox() {
        Change([](Sample::User& user) { PutIntoGiftBox(user, Dates::Now(), {.hearts = 4}); });
        const auto box = Result(GiftDao::Using());
        // Listing and receiving use the same path. Breaking any earlier would spend the lost reply
        // on the list.
        Break();
        // Must come before front(), which is undefined on an empty list.
        ASSERT_THAT(box->giftBoxPopupList, testing::SizeIs(1));
        const auto received = Result(GiftDao::Using({box->giftBoxPopupList.front().uStockId}));
        EXPECT_EQ(received->acquiredHeartsCount, 4);
    }
    void BuyVoteTickets() {
        // Provides the home data and the vote's id, as this act doesn't pass through the home
        // screen.
        LoadVote();
        VoteTicketPopup::Open(1, {}, {});
        ASSERT_TRUE(Sees("交換するハートの個数"));
        Wait(1);
        TapText("交換する");
        ASSERT_TRUE(Sees("本当によろしいですか"));
        Wait(1);
        TapText("はい");
        EXPECT_TRUE(Sees("に交換しました"));
    }
    void Vote() {
        LoadVote();
        Go(SceneName::VoteOfficeScene);
        ASSERT_TRUE(Sees("伯爵"));
        TapText("伯爵");
        ASSERT_TRUE(Sees("総合ランキング"));
        Wait(1);
        // Both popups have a SendButton, so each is looked up inside its own popup.
        Tap(*Object::Find("VotePopup(Clone)")->Child("SendButton"));
        ASSERT_TRUE(Sees("必要な投票チケット"));
        Wait(1);
        Tap(*Object::Find("VoteConfirmPopup(Clone)")->Child("SendButton"));
        EXPECT_TRUE(Sees("ありがとう"));
    }
    void GiveCandy() {
        Change([](Sample::User& user) {
            // The break ends 30 minutes from now, which leaves something for the candy to shorten.
            const auto end = (Dates::Now() + std::chrono::minutes(30)).time_since_epoch().count();
            Sample::Part(user, "room_bonds")[std::to_string(kRen)] = {{"break_end", end}};
        });
        CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_COFFEE);
        ASSERT_TRUE(Sees("キャンディー"));
        Wait(1);
        TapText("使う");
        EXPECT_TRUE(Sees("休憩時間を短縮しました"));
    }
    void UseKey() {
        // Gives the reader keys, so that 鍵を使う can be chosen.
        Change([](Sample::User& user) { Sample::Part(user, "room")["keys"] = 2; });
        Room::ShowCharaList();
        ASSERT_TRUE(Sees("カレに会いに行く"));
        Wait(1);
        TapText("澪");
        ASSERT_TRUE(Sees("鍵を使う"));
        Wait(1);
        TapText("鍵を使う");
        EXPECT_TRUE(Sees("会いにいけるように"));
    }
    // Who would rather not be asked pays for the next chapter with the end of this one.
    void EndChapter() {
        SessionData::Set(SessionDataKey::SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG, 1);
        Enter({.gstoryId = kOverTime, .scenarioId = kOverTimeScenario});
        ASSERT_TRUE(Arrives(SceneName::PlayScene));
        // Entering the chapter makes the first start call; the second one shows that the next
        // chapter has begun.
        Read(0, [this] { return server_->Calls(CairnConfig::API_STORY_START).size() > 1; });
        // The latest start call names the chapter that was opened: 203011 + 1 = 203012.
        const auto next = server_->Calls(CairnConfig::API_STORY_START).back().fields.at("scenario_id");
        EXPECT_EQ(next, kOverTimeScenario + 1) << "it goes on";
        EXPECT_EQ(User().TotalPoint(), 1230);
    }

private:
    static constexpr int kSoldWhole = 201, kOverTime = 301, kOverTimeScenario = 203011, kRen = 11;
};
