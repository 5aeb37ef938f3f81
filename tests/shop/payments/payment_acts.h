// Test steps for everything that readers pay for, get or give. For most purchases, the reader has exactly as
// many points or hearts as they cost.
#pragma once

#include <gmock/gmock.h>

#include "account/links/campaign_url_reward_dao.h"
#include "bonuses/challenges/popup/challenge_popup.h"
#include "bonuses/gifts/box/gift_dao.h"
#include "bonuses/login/present_card.h"
#include "coupons/ticket/beginner_ticket_use_popup.h"
#include "dailyfree/release/daily_free_exchange_comfirm_popup.h"
#include "gacha/play/gacha_play_exchange_popup.h"
#include "gacha/release/gacha_event_release_popup.h"
#include "interfaces/account.h"
#include "interfaces/bonuses.h"
#include "interfaces/coupons.h"
#include "interfaces/gacha.h"
#include "interfaces/myroom.h"
#include "interfaces/review.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/on_screen.h"
#include "review/check/story_review_check_popup.h"
#include "review/list/review_entry.h"
#include "sample/server/calls/gift_box.h"
#include "sample/server/readers/shop_orders.h"
#include "sample/server/stories/room.h"
#include "shared/home/home_dao.h"
#include "shared/story/favorite_update_dao.h"
#include "shell/calls/reward_play_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shop/data/subscription_select_dao.h"
#include "storydetail/offers.h"
#include "storyflow/data/story_rating_regist_dao.h"
#include "tests/support/story_reader.h"
#include "tests/support/watched_videos.h"
#include "vote/exchange/vote_ticket_popup.h"

// A typical act sets the reader's balance, opens a question, agrees through Answer() and then
// waits for a message or a changed balance. Since the balance equals the price, a rest of 0 shows
// that the full price was taken. The functions hurry_, answered_ and lose_ let the same acts run
// under harder conditions, such as early taps or a lost connection. The first two may stay empty,
// but lose_ must be set before an act that calls Break().
class PaymentActs : public StoryReader {
    using enum Sample::Currency;

public:
    void BuyStory() {
        SetReaderBalance(Point, 350);
        StoryDetail::ShowStoryExchange(kSoldWhole);
        Answer("ExchangePopup", "ExchangeContainer/LeftButton");
        EXPECT_TRUE(Sees("交換が完了しました"));
    }
    void TakeStoryWithPlan() {
        // Joining the plan lets the story be taken with a ticket instead of points. The last
        // message must say that one more story is left.
        JoinPlan();
        StoryDetail::ShowStoryExchange(kSoldWhole);
        ASSERT_TRUE(Sees("ストーリーを入手しますか？"));
        Tap("TicketButton");
        Answer("GstoryExchangeTicketPopup", "ExchangeButton");
        EXPECT_TRUE(Sees("残り:1ストーリー"));
    }
    void OpenChapterEarly() {
        // The chapter before has to be read, so that the next one can be opened early.
        ReadChapter(203011);
        SetReaderBalance(Point, 20);
        StoryDetail::ShowEarlyRelease(kOverTime, {3012});
        Answer("ExchangePopup_Large", "ExchangeButton");
        EXPECT_TRUE(WaitUntil([] { return User().TotalPoint() == 0; }));
    }
    void Choose() {
        Open(kSecondChapter);
        ReadUntilAsked();
        // A choice isn't part of a popup, so this uses the form of Answer() that takes a finder.
        // The finder asks the dialog anew each time.
        Answer([] { return ScriptEngine::NSelectorDialog::Singleton()->GetChoice(2); });
        // An absolute number, so it depends on the hearts that the reader starts with.
        EXPECT_TRUE(WaitUntil([] { return User().Heart() == 35; }));
    }
    void BuyAllChoices() {
        // All choices together cost 9 hearts.
        SetReaderBalance(Heart, 9);
        AskForAllChoices();
        Answer("MessageSmallPopup", "Buttons/LeftButton");
        EXPECT_TRUE(WaitUntil([] { return User().Heart() == 0; }));
    }
    void PlayEvent() {
        SetReaderBalance(Heart, 5);
        // The price is passed in by the act and must match the balance set above.
        GachaPlayExchangePopup::Open({.eventId = 1, .fullPrice = 5});
        Answer("GachaPlayExchangePopup", "ExchangeButton");
        EXPECT_TRUE(WaitUntil([] { return User().Heart() == 0; }));
    }
    void ReopenEvent() {
        SetReaderBalance(Point, 300);
        GachaReleaseExchangePopup::Open({.eventId = 2, .points = 300, .title = "港の朝"});
        Answer("GachaReleaseExchangePopup", "ExchangeButton");
        EXPECT_TRUE(Sees("を解放しました"));
    }
    void MeetNext() {
        SetReaderBalance(Heart, 6);
        ChangeReader([](Sample::User& user) {
            // Marks the explanation for a first exchange as seen, so that it doesn't come between
            // the act and the question.
            Sample::SetTutorialSeen(user, 0, DailyFreePopupFirstHeartChange, true);
        });
        DailyFreeExchangeComfirmPopup::Open(1, {});
        Answer("DaiiyFreeExchangeComfirmPopup", "Sheet/Exchange/ExchangeButton");
        EXPECT_TRUE(Sees("を使用しました"));
    }
    void GiveStory() {
        SetReaderBalance(Point, 500);
        Gifts::OpenGiftPopup({1'000'201, "冬の伯爵と薔薇の契約", "第一幕 雪の契約"});
        Wait(1);
        // A gift needs a second reader. One is created on the server, and its ID is written
        // straight into the field.
        Popup("GiftPopup")->First<InputField>()->SetText(server_->AddUser().id);
        TapText("ご確認");
        Answer("GiftPopup", "Confirm/SendButton");
        EXPECT_TRUE(Sees("ギフトを贈りました"));
    }
    void EmptyGiftBox() {
        // Puts the gift into the box on the server, so the app learns of it only through the next
        // call.
        ChangeReader([](Sample::User& user) { PutIntoGiftBox(user, Dates::Now(), {.hearts = 4}); });
        const auto box = Result(GiftDao::Using());
        // The first call only lists the gifts and the second one takes them, so the connection is
        // lost during the call that changes something.
        Break();
        // Must stop here if the list is empty, because the next line uses its first entry.
        ASSERT_THAT(box->giftBoxPopupList, testing::SizeIs(1));
        const auto received = Result(GiftDao::Using({box->giftBoxPopupList.front().uStockId}));
        EXPECT_EQ(received->acquiredHeartsCount, 4);
    }
    void BuyVoteTickets() {
        SetReaderBalance(Heart, 1);
        // The vote's ID and the home data must be there before the popup opens.
        LoadVote();
        VoteTicketPopup::Open(1, {}, {});
        ASSERT_TRUE(Sees("交換するハートの個数"));
        // This button only leads to the question in the small popup, which Answer() then confirms.
        TapText("交換する");
        Answer("MessageSmallPopup", "Buttons/LeftButton");
        EXPECT_TRUE(Sees("に交換しました"));
    }
    void Vote() {
        // Comes before the change of scene, so that the scene finds the chosen vote when it
        // starts.
        LoadVote();
        Go(SceneName::VoteOfficeScene);
        TapText("伯爵");
        ASSERT_TRUE(Sees("総合ランキング"));
        // Sending takes two steps: this button opens the confirmation, and only the second one
        // casts the vote.
        TapIn("VotePopup", "SendButton");
        Answer("VoteConfirmPopup", "SendButton");
        EXPECT_TRUE(Sees("ありがとう"));
    }
    void GiveCandy() {
        ChangeReader([](Sample::User& user) {
            // The break has to end in the future, here in 30 minutes, or there would be nothing to
            // shorten.
            const DateTime end = Dates::Now() + std::chrono::minutes(30);
            Sample::Room::SaveBond(user, kRen, {.breakEnd = end.time_since_epoch().count()});
        });
        CommonPopupManager::ShowPopup(CairnConfig::POPUP_MYROOM_COFFEE);
        Answer("MyRoomCoffeePopup", "Panel/UseButton");
        EXPECT_TRUE(Sees("休憩時間を短縮しました"));
    }
    void UseKey() {
        // One key is exactly enough for the one character that is visited.
        ChangeReader([](Sample::User& user) { Sample::StatePart(user, "room")["keys"] = 1; });
        Room::ShowCharaList();
        ASSERT_TRUE(Sees("カレに会いに行く"));
        TapText("澪");
        Answer("MyRoomCharaReleasePopup", "UseButton");
        EXPECT_TRUE(Sees("会いにいけるように"));
    }
    // Starts the free hour of reading.
    void UseHour() {
        // The ticket must be unused, whatever happened to the reader before.
        GetHour();
        BeginnerTicketUsePopup::Show({.mGetItemId = kHour, .hours = 48}, {});
        Answer("BeginnerTicketUsePopup", "VerticalPanel/UseButton");
        EXPECT_TRUE(WaitUntil([] { return User().usedBeginnerTicketData.has_value(); }));
    }
    void UseHourToReadOn() {
        // The button in the coupon's details leads to the next chapter, so an earlier one must
        // have been read. Unlike UseHour(), this starts the hour from the coupon and goes on
        // reading.
        ReadChapter(203011);
        GetHour();
        Coupons::ShowDetail(kHour);
        Answer("CouponDetailPopup", "ScrollPanel/Page/NextStoryContainer/Button");
        EXPECT_TRUE(WaitUntil([] { return User().usedBeginnerTicketData.has_value(); }));
    }
    // Ends a chapter after the reader has turned off the question about prices: the next chapter is paid at
    // once.
    void EndChapter() {
        SetReaderBalance(Point, 20);
        Enter({.gstoryId = kOverTime, .scenarioId = kOverTimeScenario});
        ASSERT_TRUE(Arrives(SceneName::PlayScene));
        // Set while the chapter is already running, but before it ends, since the end is where the
        // question would appear.
        SessionData::Set(SessionDataKey::SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG, 1);
        // Entering the chapter made the first start call, so a second one means that the next
        // chapter has begun.
        Read(0, [this] { return CountCalls(CairnConfig::API_STORY_START) > 1; });
        // The last start call must name 203012, one more than the chapter that was entered.
        const auto next = LastCall(CairnConfig::API_STORY_START).at("scenario_id");
        EXPECT_EQ(next, kOverTimeScenario + 1) << "the next chapter starts";
        EXPECT_TRUE(WaitUntil([] { return User().TotalPoint() == 0; }));
    }

    void TurnWheel() {
        // Without a video on offer, the button below would have nothing to play.
        WatchedVideos::Offer();
        Gacha::ShowRoulette();
        ASSERT_TRUE(Sees("あと3回"));
        TapText("動画を見て回す");
        Wait(2);
        // The wheel is stopped and skipped only if its start message is on the screen right now.
        // Otherwise the act goes straight on to the result.
        if (Sees("スタートしたよ", 0)) {
            TapIn("RoulettePopup", "ButtonStop");
            TapIn("RoulettePopup", "ButtonSkip");
        }
        EXPECT_TRUE(Sees("自動的に追加されます"));
        EXPECT_EQ(User().TotalPoint(), 1260);
    }
    void FollowRewardLink() {
        // The starting number doesn't matter here, because only the gain of 3 is checked.
        const int hearts = User().Heart();
        EXPECT_FALSE(Result(CampaignUrlRewardDao::Using("AMENOYORU")).webviewFileName.empty());
        EXPECT_EQ(User().Heart(), hearts + 3);
    }
    void AnswerChallenge() {
        constexpr int kMoon = 3;
        EXPECT_TRUE(Result(ChallengePopup::CheckChallenge(kMoon)));
        EXPECT_EQ(Count("cleared_challenges"), 1);
    }
    void WatchVideo() {
        constexpr int kChapter = 3, kItem = 2'004'032;
        const auto watch = [=](int isOver) {
            return RewardPlayDao::PlayReward(
                {{"reward_type", kChapter}, {"play_flag", isOver}, {"m_exchange_item_id", kItem}});
        };
        EXPECT_TRUE(Result(watch(0)));
        // Only the second report, with play_flag 1, meets the lost connection. One entry in
        // open_today then shows that the item was opened once and not twice.
        Break();
        EXPECT_TRUE(Result(watch(1)));
        EXPECT_EQ(Count("open_today"), 1);
    }
    void ChooseBonus() {
        EXPECT_TRUE(Result(SubscriptionSelectDao::Using(2)));
        EXPECT_EQ(Count("plan_bonus"), 1);
    }

    void GiveStars() {
        EXPECT_TRUE(Result(StoryRatingRegistDao::Using(kStory, 4)));
        EXPECT_EQ(Count("stars"), 1);
    }
    void MarkStory() {
        EXPECT_EQ(Result(FavoriteUpdateDao::Using(CairnConfig::API_STORY_FAVORITE, kStory, 0)), 1);
        EXPECT_EQ(Count("favourites"), 1);
    }
    void LikeComment() {
        Review::ShowList(kStory);
        ASSERT_TRUE(WaitUntil([] { return Object::FindFirst<ReviewEntry>() != nullptr; }));
        // Gives the new entry time to settle. It is looked up again afterwards, because the search
        // in the wait didn't keep it.
        Wait(1);
        auto* entry = Object::FindFirst<ReviewEntry>();
        entry->OnTapLike();
        EXPECT_TRUE(WaitUntil([=] { return entry->Review().likeFlag == 1; }));
        EXPECT_EQ(Count("review_likes"), 1) << "the like is still there";
    }
    void WriteComment() {
        // The read mark is written on the server before the review is sent, so the act needs no
        // reading of its own.
        ChangeReader([](Sample::User& user) { Sample::StatePart(user, "read")["201013"] = 1; });
        StoryReviewCheckPopup::ShowPopup(
            ReviewDraft{.gstoryId = kStory, .reviewTitle = "雨の夜", .reviewComment = "好きです"}, {});
        ASSERT_TRUE(Sees("この内容で"));
        TapIn("StoryReviewCheckPopup", "Check/RegistButton");
        EXPECT_TRUE(Sees("完了しました"));
        EXPECT_EQ(Count("reviews"), 1);
    }
    void SendParcel() {
        ChangeReader([](Sample::User& user) { Sample::StatePart(user, "read")["201013"] = 1; });
        // The address goes out directly in the request, without a form or session data. Both the
        // parcel and the address must then be stored once.
        Json::Object address{{"id", 1}, {"num", 0}};  // address for a campaign's prize
        for (const char* name : {"last_name", "first_name", "zipcode", "address1", "address2", "address3",
                                 "phone_number", "email"})
            address[name] = "1";
        EXPECT_TRUE(Result(AddressInputManager::Using(address)));
        EXPECT_EQ(Count("mailed"), 1);
        EXPECT_EQ(Count("addresses"), 1);
    }

protected:
    // What the server has saved, in contrast to User(), which is the app's own view.
    Sample::User StoredUser() const { return server_->GetUser(ReaderId()); }
    // Breaks the connection during the next tested call.
    void Break() { lose_(); }

    // Says yes to the question that has just opened. If `hurry_` is set, also taps before the question can be
    // read, which must have no effect.
    void Answer(std::string_view popup, std::string_view button) {
        // Looks the popup up again on each call and gives null while it isn't open, so the
        // question may appear late. The finder holds views of both names, so it must not be kept
        // longer than the texts they point to.
        Answer([=] {
            const Object* question = Popup(popup);
            return question ? static_cast<const Object*>(question->Child(button)) : nullptr;
        });
    }
    using Finder = std::function<const Object*()>;
    // Waits until the button exists and can be tapped, and calls the finder again for the tap
    // instead of keeping a pointer. The order matters: hurry_ runs before the wait, answered_
    // right after the tap and before the act checks its result. If the button never becomes
    // tappable, answered_ isn't called.
    void Answer(const Finder& find) {
        if (hurry_) hurry_(find);
        ASSERT_TRUE(WaitUntil([&] { return find() && OnScreen::FindTapArea(*find()); }));
        Tap(*find());
        if (answered_) answered_();
    }
    // Gets the finder and not the button, because the button may not exist yet when this runs.
    std::function<void(const Finder& button)> hurry_;
    std::function<void()> answered_;

    static void LoadVote() {
        // Fetches the home data from the server and copies it into the app, then chooses vote 1.
        // Acts that vote or buy tickets for it call this first.
        const Json::Tree home = FetchHome();
        EditHomeData().homeDataDao(home->at("home"));
        SessionData::Set(SessionDataKey::VOTE_ID, 1);
    }

    std::function<void()> lose_;

private:
    static constexpr int kOverTimeScenario = 203011, kRen = 11, kHour = 504;
    void GetHour() {
        // Removes the coupon's entry instead of adding one, so a use noted earlier doesn't stand
        // in the way.
        ChangeReader(
            [](Sample::User& user) { Sample::StatePart(user, "coupons").erase(std::to_string(kHour)); });
    }
    int Count(const char* part) const {
        // A part that is missing, or is neither an array nor an object, counts as 0, so a check
        // for 1 fails with a plain number instead of an exception.
        const Json::Value found = StoredUser().StatePartOrNull(part);
        return static_cast<int>(found.is_array()    ? found.get_array().size()
                                : found.is_object() ? found.get_object().size()
                                                    : 0);
    }
};
