/*
 * Drives the daily character's popup, the question about unlocking the next character and the
 * meeting scene through the texts and buttons that a reader sees. A test prepares the sample
 * server's answer or clock where it needs one, opens a popup, and waits for a text before it acts
 * on the result. Checks of the balance start from the 38 hearts that the reader has at first. The
 * last test does without the fixture and taps the scene's controller directly.
 */
#include <gmock/gmock.h>

#include "dailyfree/meeting/meet_him_effect_controller.h"
#include "dailyfree/release/daily_free_exchange_comfirm_popup.h"
#include "interfaces/dailyfree.h"
#include "platform/at_start.h"
#include "platform/scene/clock.h"
#include "platform/scene/layout.h"
#include "sample/server/http/wire.h"
#include "shared/home/home_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "tests/support/recorded_notifications.h"
#include "tests/support/story_run.h"

using testing::ElementsAre;
using testing::Pair;

namespace {

constexpr int kDailyFree = 1, kNoticeTag = 51;
constexpr int kWithoutCard = 13;  // ID of a character without an introduction card

class DailyFreeTest : public StoryRun {
protected:
    // Every test starts with both introductions registered and with the home data already loaded,
    // because the popups are opened here without passing through the home screen.
    DailyFreeTest() {
        for (const auto tutorial : {DailyFreePopupFirstTime, DailyFreePopupFirstHeartChange})
            Finish(TutorialUpdateDao::Using(tutorial, true, 0));
        const Json::Tree home = FetchHome();
        EditHomeData().homeDataDao(home->at("home"));
    }

    // The popup must be open already: Popup() gives null when there is none, and the result is
    // dereferenced unchecked.
    static Object& Daily() { return *Popup("DailyFreePopup"); }
    // Gives a real reply of the sample server as a template, so that a test can change single
    // fields and keep the rest consistent. The object is copied because the tree that owns it ends
    // with this function.
    static Json::Object Today() {
        const Json::Tree reply = Result(
            CommonWebRequest::Api(CairnConfig::API_GET_DAILY_FREE_DETAIL, {{"m_daily_free_id", kDailyFree}}));
        return {reply->as_object(), {}};
    }
    // Makes the server answer the path with status 200 and the given data in the usual envelope of
    // a successful reply, so the app handles it like a normal answer.
    void Answer(const std::string& path, const Json::Object& data) {
        server_->SetFault(path, 200, Sample::Wire::Success(data));
    }
};

TEST_F(DailyFreeTest, TheDailyCharactersPopupStartsTheirStory) {
    DailyFree::Show(kDailyFree, false);
    ASSERT_TRUE(Sees("伯爵"));
    EXPECT_TRUE(Sees("あと 23:59"));
    // The text can appear before the pictures have loaded, so this waits until no texture lacks
    // its picture. It comes after Sees() because all_of() is also true for an empty list.
    EXPECT_TRUE(WaitUntil([] {
        const auto pictures = Daily().All<Texture>();
        return std::ranges::all_of(pictures,
                                   [](const Texture* each) { return each->GetPicture() != nullptr; });
    }));
    Wait(2);
    TapText("第1話");
    ASSERT_TRUE(Arrives(SceneName::StoryScene));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::DAILY_FREE_ID), kDailyFree);
}

TEST_F(DailyFreeTest, IfACharacterHasNoIntroductionTheirButtonIsDisabled) {
    Json::Object detail = Today();
    // Only the character changes. The countdown and the other details stay as the server sent
    // them.
    detail["daily_free_info"].as_object()["m_chara_id"] = kWithoutCard;
    Answer(CairnConfig::API_GET_DAILY_FREE_DETAIL, detail);
    DailyFree::Show(kDailyFree, false);
    ASSERT_TRUE(Sees("柏木"));
    Wait(1);
    const Object& button = *Daily().Child("Sheet/ScrollPanel/Content/InformationPanel/CharaButton");
    EXPECT_EQ(button.Get<Button>()->State(), ButtonState::Disabled);
}

TEST_F(DailyFreeTest, TheCountdownContinuesWhileTheAppIsPaused) {
    Json::Object detail = Today();
    Json::Object& info = detail["daily_free_info"].as_object();
    // The two times are ten minutes apart. After the first second, 00:09:59 is left, which is why
    // the test looks for 00:09.
    info["now_time"] = "2027-01-01 09:00:00";
    info["next_release_time"] = "2027-01-01 09:10:00";
    detail["check_result"] = nullptr;
    Answer(CairnConfig::API_GET_DAILY_FREE_DETAIL, detail);
    DailyFree::Show(kDailyFree, false);
    ASSERT_TRUE(Sees("あと 00:09"));
    // Skips 30 minutes, 20 more than are left. The countdown has to stop at zero and must not
    // become negative.
    Clock::Skip(1800);
    EXPECT_TRUE(Sees("あと 00:00:00"));
}

TEST_F(DailyFreeTest, AfterTheStoryTheDailyCharactersIdIsReset) {
    SessionData::Set(SessionDataKey::SCENE_NAME, SceneName::MyPageScene);  // as if the reader came from there
    DailyFree::Show(kDailyFree, false);
    ASSERT_TRUE(Sees("伯爵"));
    TapText("第1話");
    ASSERT_TRUE(Arrives(SceneName::PlayScene));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::DAILY_FREE_ID), kDailyFree);
    // Leaves the story for the scene recorded above. HomeScene is only the fallback for a session
    // without a recorded scene, so arriving at MyPageScene shows that the record was used.
    Go(SessionData::Get(SessionDataKey::SCENE_NAME, SceneName::HomeScene));
    ASSERT_TRUE(Arrives(SceneName::MyPageScene));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::DAILY_FREE_ID), 0);
}

TEST_F(DailyFreeTest, MeetingACharacterSchedulesANotificationForTheNextOne) {
    // Maps the tag of a notification to its delay in seconds. The recorder fills it while the
    // popup runs, so it has to outlive the whole scene.
    std::map<int, int> delays;
    SetService<Notifications>(std::make_unique<RecordedNotifications>(delays));
    // Of the calls to Show() here, only this one leaves out the second argument, and it expects
    // the meeting scene to open.
    DailyFree::Show(kDailyFree);
    ASSERT_TRUE(WaitUntil([] { return Daily().Child("MeetHimEffect")->IsActive(); }));
    const Object& night = *Daily().Child("MeetHimEffect/Night");
    Wait(3);
    // With 0, Sees() asks only about this moment. Three seconds have passed without a tap, so this
    // shows that the text doesn't come by itself.
    EXPECT_FALSE(Sees("冬の伯爵と薔薇の契約", 0));
    Tap(night);
    EXPECT_TRUE(Sees("冬の伯爵と薔薇の契約")) << "a tap shows the next part";
    Wait(1);
    const Object& close = *Daily().Child("Sheet/CloseButton");
    EXPECT_FALSE(close.IsShown());
    UPushNoticeDto wanted;
    wanted.pushNoticeType = 5;
    // The wish for this notice replaces the whole list before the taps below finish the scene, as
    // the notification is expected once the scene is over.
    EditUser().pushNoticeList = {wanted};
    while (!close.IsShown()) Tap(night);
    EXPECT_TRUE(WaitUntil([&] { return close.IsShown(); }));
    EXPECT_TRUE(WaitUntil([] { return !Daily().Child("MeetHimEffect")->IsShown(); }));
    // The next character comes after a day, 86,400 seconds. The lower limit leaves 400 seconds for
    // the time that has passed since the server's answer. ElementsAre() also rules out a second
    // notification.
    EXPECT_THAT(delays,
                ElementsAre(Pair(kNoticeTag, testing::AllOf(testing::Gt(86'000), testing::Le(86'400)))));
    EXPECT_FALSE(HomeData().isFirstFrag.contains(kDailyFree));
}

TEST_F(DailyFreeTest, UnlockingTheNextCharacterSpendsHeartsOnlyOnce) {
    // 12,030 seconds are 3 hours, 20 minutes and 30 seconds. The popup shows hours and minutes, so
    // 03:20.
    DailyFreeExchangeComfirmPopup::Open(kDailyFree, Countdown(std::chrono::seconds(12'030)));
    ASSERT_TRUE(Sees("あと03:20"));
    // The server carries out the exchange, but its answer doesn't arrive. The app must find out
    // that the hearts are spent: paying again would leave 26 instead of 32.
    server_->LoseReply(CairnConfig::API_DAILY_FREE_USE_EXCHANGE);
    TapIn("DaiiyFreeExchangeComfirmPopup", "Sheet/Exchange/ExchangeButton");
    ASSERT_TRUE(Sees("♡×6を使用しました"));
    Wait(1);
    EXPECT_EQ(User().Heart(), 38 - 6);
    TapText("会いに行く");
    ASSERT_TRUE(Sees("航"));
    EXPECT_TRUE(Daily().Child("MeetHimEffect")->IsShown());
}

TEST_F(DailyFreeTest, ExpiredHeartsAreNotShownAsSpent) {
    DailyFreeExchangeComfirmPopup::Open(kDailyFree, Countdown(std::chrono::seconds(12'030)));
    ASSERT_TRUE(Sees("あと03:20"));
    // Adds a gift of 3 hearts with a date long past while the question is open. The exchange then
    // lowers the balance by 9, from 38 to 29, but the message must name the price of 6, so it
    // can't be taken from the difference between the balances.
    server_->ChangeUser(ReaderId(),
                        [](Sample::User& user) { Sample::StatePart(user, "heart_gifts")["2020-01-01"] = 3; });
    TapIn("DaiiyFreeExchangeComfirmPopup", "Sheet/Exchange/ExchangeButton");
    EXPECT_TRUE(Sees("♡×6を使用しました"));
    EXPECT_EQ(User().Heart(), 38 - 6 - 3);
}

TEST_F(DailyFreeTest, ThePriceInHeartsDisappearsWhenTheCountdownEnds) {
    DailyFree::Show(kDailyFree, false);
    ASSERT_TRUE(Sees("あと 23:59:"));
    Tap(*Daily().Child("Sheet/ScrollPanel/Content/InformationPanel/NextButton"));
    ASSERT_TRUE(Sees("♡を使う"));
    // Both clocks have to move by a day. If the server's stayed behind, it would still report a
    // price when the countdown in the app ends.
    server_->SetNow(Dates::Now() + std::chrono::days(1));
    Clock::Advance(24 * 3600);
    const Object& question = *Popup("DaiiyFreeExchangeComfirmPopup")->Child("Sheet/Exchange");
    // The button without a price takes the place of the one with a price, so once it is shown the
    // other can be checked without waiting.
    EXPECT_TRUE(WaitUntil([&] { return question.Child("ReleaseButton")->IsShown(); }));
    EXPECT_FALSE(question.Child("ExchangeButton")->IsShown());
}

TEST_F(DailyFreeTest, AFreeCharacterCostsNoHeartsEvenIfTheReplyIsLost) {
    // The reply is dropped. What counts is that the server has handled this request before its
    // clock moves on by two days.
    Result(CommonWebRequest::Api(CairnConfig::API_GET_DAILY_FREE_DETAIL, {{"m_daily_free_id", kDailyFree}}));
    server_->SetNow(Dates::Now() + std::chrono::days(2));
    server_->Set("presents", 0);
    // Empties the home data of two days ago, so that the start below has to load it anew.
    EditHomeData() = {};
    AtStart::Run();
    SessionData::Set(SessionDataKey::HOME_RENEWAL, true);
    Scenes::Load("MainScene");
    ASSERT_TRUE(WaitUntil([] { return Object::Find("DailyFreeButton") != nullptr; }));
    Wait(1);
    Object::Find("DailyFreeButton")->First<Button>()->Tap();
    ASSERT_TRUE(Sees("次のカレに出会いますか"));
    server_->LoseReply(CairnConfig::API_DAILY_FREE_USE_EXCHANGE);
    TapText("はい");
    // The scene's object may not exist yet, so the lookup is repeated and checked for null each
    // time.
    ASSERT_TRUE(WaitUntil([] {
        const Object* meeting = Object::Find("MeetHimEffect");
        return meeting && meeting->IsActive();
    }));
    Wait(3);
    Tap(*Daily().Child("MeetHimEffect/Night"));
    EXPECT_TRUE(Sees("灯台のふたり"));
    // After the lost reply, the app must go on to the meeting without sending the exchange a
    // second time.
    EXPECT_EQ(CountCalls(CairnConfig::API_DAILY_FREE_USE_EXCHANGE), 1U);
    EXPECT_EQ(User().Heart(), 38);
}

// If the next character costs hearts, UnlockNextCharacter() only opens a popup, in which the reader can
// decide.
TEST_F(DailyFreeTest, NoHeartsAreSpentWithoutAConfirmation) {
    // The result is false because nothing has been unlocked yet; that is left to the reader's
    // answer in the popup.
    EXPECT_FALSE(Result(DailyFree::UnlockNextCharacter(kDailyFree)));
    EXPECT_TRUE(Sees("あと 23:59"));
    EXPECT_EQ(User().Heart(), 38);
}

TEST_F(DailyFreeTest, UnlockingACharacterAfterTheWaitDoesNotSayThatHeartsWereUsed) {
    Answer(CairnConfig::API_DAILY_FREE_GET_EXCHANGE,
           {{"check_result", 3}, {"check_heart_count", 0}, {"check_hour", 0}, {"heart_time", 1}});
    Answer(CairnConfig::API_DAILY_FREE_USE_EXCHANGE, {{"exchange_result", 3}});
    DailyFreeExchangeComfirmPopup::Open(kDailyFree, {});
    TapText("次のカレに出会う");
    // Waits for either outcome, the message or the meeting. Checking at once that the message is
    // missing would pass before the app has reacted at all.
    ASSERT_TRUE(WaitUntil([] {
        const Object* meeting = Object::Find("MeetHimEffect");
        return Sees("を使用しました", 0) || (meeting && meeting->IsActive());
    }));
    EXPECT_FALSE(Sees("を使用しました", 0));
}

TEST_F(DailyFreeTest, TellsWhyNoCharacterCanBeUnlockedNow) {
    struct Case {
        int status;
        const char* text;
    };
    // Status 2 comes with a price of 40 hearts, two more than the reader has. Status 7 stands for
    // a number without a text of its own and is treated like 0.
    for (const auto& [status, text] :
         {Case{1, "現在準備中です"}, Case{2, "現在の♡所持数：38"}, Case{0, "全てのキャラクターを取得済み"},
          Case{7, "全てのキャラクターを取得済み"}}) {
        Answer(CairnConfig::API_DAILY_FREE_GET_EXCHANGE,
               {{"check_result", status}, {"check_heart_count", 40}, {"check_hour", 3}, {"heart_time", 1}});
        // The countdown is already 5 seconds over, so the button must stay unusable because of the
        // status and not because of the time.
        DailyFreeExchangeComfirmPopup::Open(kDailyFree, Countdown(std::chrono::seconds(-5)));
        EXPECT_TRUE(Sees(text)) << status;
        const Object* button = Popup("DaiiyFreeExchangeComfirmPopup")->Child("Sheet/Exchange/ExchangeButton");
        // The button may be hidden or disabled; either keeps the reader from tapping it.
        EXPECT_FALSE(button->IsActive() && button->Get<Button>()->IsEnabled()) << status;
        CommonPopupManager::ClosePopup();
        // Gives the closed popup time to disappear, so that Popup() finds the new one in the next
        // round.
        Wait(2);
    }
}

TEST_F(DailyFreeTest, SaysWhenAllCharactersAreUnlocked) {
    // The answer holds nothing but the status, so the popup has to manage without a price or a
    // waiting time.
    Answer(CairnConfig::API_DAILY_FREE_GET_EXCHANGE, {{"check_result", 0}});
    DailyFreeExchangeComfirmPopup::Open(kDailyFree, {});
    ASSERT_TRUE(Sees("全てのキャラクターを取得済み"));
    CommonPopupManager::ClosePopup();
    Wait(2);
    Answer(CairnConfig::API_GET_DAILY_FREE_DETAIL, {{"check_result", 0}});
    DailyFree::Show(kDailyFree, false);
    ASSERT_TRUE(Sees("全てのキャラを購入済みです"));
    TapText("はい");
    EXPECT_TRUE(WaitUntil([] { return !Popup("DailyFreePopup"); }));
}

TEST_F(DailyFreeTest, ARefusedCallShowsTheServersMessage) {
    server_->Refuse(CairnConfig::API_GET_DAILY_FREE_DETAIL, 500, "今夜は扉が開きません。");
    DailyFree::Show(kDailyFree, false);
    ASSERT_TRUE(Sees("今夜は扉が開きません。"));
}

TEST(MeetHimEffect, FinishesOnceHoweverOftenItIsTapped) {
    Object* object = Layout::Load("Prefabs/Popup/DailyFree/MeetHimEffect")->Instantiate();
    object->SetShown(true);
    auto* effect = object->Get<MeetHimEffectController>();
    int finished = 0;
    effect->OnFinishAnimation = [&] { ++finished; };
    // The first two taps only move the scene on, the third finishes it, and a fourth must not
    // report the end again.
    for (const int expected : {0, 0, 1, 1}) {
        effect->OnTapScreen();
        EXPECT_EQ(finished, expected);
    }
    // There is no StoryRun here to clean up, so the test resets the shared state itself.
    RunStateBase::ResetAll();
}

}  // namespace
