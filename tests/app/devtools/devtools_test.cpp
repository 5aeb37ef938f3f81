/*
 * Operates the developer menu as a tester would, from the DEV button through its pages, and checks
 * the effect on the reader's account, the scenes and the stored data. The fixture switches the
 * menu on for the length of a test, Open shows its first page, and Choose taps one entry after
 * another from there. Other tests call page functions directly on the open panel. The masking of
 * secrets and the date input are also tested on their own, the latter on a plain screen without a
 * server.
 */
#include "app/devtools/devtools.h"

#include <gmock/gmock.h>

#include "app/devtools/harness/harness.h"
#include "app/devtools/menu/date_input.h"
#include "app/devtools/menu/pages.h"
#include "app/devtools/tools/call_log.h"
#include "app/devtools/tools/masked.h"
#include "core/net/api_paths.h"
#include "core/storage/prefs_data_key.h"
#include "platform/at_start.h"
#include "platform/files/preferences.h"
#include "platform/scene/layout.h"
#include "sample/server/readers/belongings.h"
#include "state/user/membership.h"
#include "tests/support/recorded_notifications.h"
#include "tests/support/story_run.h"

using namespace testing;
using namespace std::string_literals;

namespace {

class DevtoolsTest : public StoryRun {
protected:
    DevtoolsTest() {
        Devtools::isEnabled = true;
        AtStart::Run();
    }
    // The switch is global, so it would otherwise stay on for later tests in the same process.
    ~DevtoolsTest() override { Devtools::isEnabled = false; }

    void Open() {
        TapText("DEV");
        ASSERT_TRUE(Sees("端末情報"));
    }
    // Every entry has to be on the page that the one before it has opened, so the order is the
    // path through the menu.
    void Choose(std::initializer_list<const char*> entries) {
        for (const char* entry : entries) TapText(entry);
    }
};

TEST_F(DevtoolsTest, CanAddHeartsToTheReadersAccount) {
    const int before = User().Heart();
    Open();
    Choose({"付与", "500ハート付与"});
    EXPECT_TRUE(WaitUntil([&] { return User().Heart() == before + 500; }));
    EXPECT_TRUE(Sees(fmt::format("{}ハート", before + 500)));
}

TEST_F(DevtoolsTest, TheTitleScreenOpensOnlyAfterTheMembershipHasChanged) {
    Open();
    // This fault stays until it is cleared, so a retry can succeed only after ClearFault. In
    // between, the test can check that the scene hasn't changed yet.
    server_->SetFault(CairnConfig::API_DEBUG_BUTTON, Sample::Fault::InternalError);
    Choose({"切り替え", "月額会員になる"});
    ASSERT_TRUE(Sees("リトライ"));
    EXPECT_NE(Scenes::Active(), "TopScene");
    server_->ClearFault(CairnConfig::API_DEBUG_BUTTON);
    TapText("リトライ");
    ASSERT_TRUE(Arrives(SceneName::TopScene));
    // The membership is read from the user data in the app, which has to be loaded again to show
    // what the server has stored.
    Result(CommonWebRequest::RefreshUser());
    EXPECT_EQ(Membership::NormalPlanMonths(), 1);
}

TEST_F(DevtoolsTest, TheTutorialIsNotSkippedIfTheServerCallFails) {
    // Emptied first, so that a value stored in spite of the failed call would be noticed at the
    // end.
    Tacet::TcPermanentData::SetData(PrefsDataKey::TUTORIAL_SKIP_FLAG, "");
    Open();
    server_->SetFault(CairnConfig::API_DEBUG_BUTTON, Sample::Fault::InternalError);
    Choose({"チュートリアルスキップ", "初心者チュートリアル スキップ"});
    ASSERT_TRUE(Sees("リトライ"));
    EXPECT_EQ(Tacet::TcPermanentData::GetData(PrefsDataKey::TUTORIAL_SKIP_FLAG), "");
}

TEST_F(DevtoolsTest, SkippingTheTutorialStillLoadsTheSalesForBeginners) {
    Open();
    Choose({"チュートリアルスキップ", "初心者チュートリアル スキップ"});
    ASSERT_TRUE(Arrives(SceneName::TopScene));
    EXPECT_EQ(CountCalls(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API), 1);
}

TEST_F(DevtoolsTest, TheOldMenuSchedulesATestNotificationTenSecondsAhead) {
    std::map<int, int> delays;
    SetService<Notifications>(std::make_unique<RecordedNotifications>(delays));
    Open();
    DebugPages::ScheduleTestNotification(*Object::FindFirst<DebugPanelRe>());
    EXPECT_TRUE(Sees("1分後飛ぶ"));
    // The recorder maps a notification's tag to its delay: one notification with tag 99, due in 10
    // seconds.
    EXPECT_EQ(delays, (std::map<int, int>{{99, 10}}));
}

TEST_F(DevtoolsTest, TheBackButtonOfTheDatePageOpensTheUserPage) {
    Open();
    Choose({"デバッグユーザー操作", "日付変更"});
    ASSERT_TRUE(Sees("この日時にする"));
    // The date page was opened from the user page, so going back once leads there, and going back
    // a second time leads to the first page.
    TapText("戻る");
    EXPECT_TRUE(Sees("解除"));
    TapText("戻る");
    EXPECT_TRUE(Sees("端末情報"));
}

TEST_F(DevtoolsTest, OfferARetryAfterAFailedCall) {
    // The API page takes the path to call from this preference, so it has to be set before the
    // page is filled.
    Preferences::Set("API_STR", CairnConfig::API_GET_MYPAGE);
    Open();
    Object::FindFirst<DebugPanelRe>()->ShowPage("API", Harness::FillApiPage);
    Wait(1);
    EXPECT_FALSE(Sees("リトライ", 0));
    server_->SetFault(CairnConfig::API_GET_MYPAGE, Sample::Fault::InternalError);
    TapText("通信開始");
    ASSERT_TRUE(Sees("リトライ"));
    server_->ClearFault(CairnConfig::API_GET_MYPAGE);
    TapText("リトライ");
    // This is a field of the reply, so it appears only once the retried call has succeeded.
    EXPECT_TRUE(Sees("enquate_date"));
}

TEST_F(DevtoolsTest, NeverShowCredentials) {
    using Tacet::TcPermanentData::GetData;
    using Tacet::TcPermanentData::KEY;
    // Puts a token in the session data, so that the session page has something to hide. The call
    // after it makes sure that the log of calls isn't empty either.
    SessionData::Set(SessionDataKey::APPLE_IDENTITY_TOKEN, "apple-token");
    Result(CommonWebRequest::RefreshUser());
    Open();
    auto& panel = *Object::FindFirst<DebugPanelRe>();
    for (const auto show :
         {DebugPages::ShowDevice, DebugPages::ShowSession, DebugPages::ShowPrefs, DebugPages::ShowCalls,
          +[](DebugPanelRe& sheet) { sheet.ShowPage("API", Harness::FillApiPage); },
          +[](DebugPanelRe& sheet) { sheet.ShowPage("User", Harness::FillUserPage); }}) {
        show(panel);
        Wait(1);
        const std::string title = panel.Host().Child("Window/Title")->Get<Label>()->Text();
        std::string shown;
        for (const Label* label : panel.Host().All<Label>()) shown += label->Text();
        for (const std::string& secret :
             {GetData(KEY::INSTALL_TOKEN), GetData(KEY::AES_KEY), "apple-token"s}) {
            // Every text contains the empty string, so an empty secret would make the next check
            // fail on a page that shows nothing secret.
            ASSERT_FALSE(secret.empty());
            EXPECT_THAT(shown, Not(HasSubstr(secret))) << title;
        }
    }
    // A page without any calls would pass the checks above as well. This shows that the log did
    // have contents to hide.
    EXPECT_THAT(CallLog::Text(), HasSubstr(CairnConfig::API_GET_COMMON_USER));
}

TEST(Masked, HidesKeysAndTokensInAReply) {
    // Secrets are found by their key at any depth. If the value is a list, each element is
    // replaced, so "c" and "d" give two masks and the length is kept. Other values and the order
    // of keys stay as they are.
    const Json::Value reply = {{"name", "花"},
                               {"list", {{{"install_token", "a"}, {"aes_key", "b"}}}},
                               {"accessTokens", Json::Array{"c", "d"}},
                               {"code", 3}};
    EXPECT_EQ(boost::json::serialize(Masked(reply)),
              R"({"name":"花","list":[{"install_token":"********","aes_key":"********"}],)"
              R"("accessTokens":["********","********"],"code":3})");
}

class DateInputTest : public Screen {
protected:
    DateInputTest()
        : input_(Layout::Load("Devtools/DateInput")->Instantiate(Root())->Get<DebugDateInput>()) {}

    void Choose(const char* drum, const char* entry) {
        auto* list = input_->Host().Child(fmt::format("{}/ScrollView", drum))->Get<CenteredList>();
        // Entries are named by their text, such as "02". The ticks afterwards give the input time
        // to take over the centred entry.
        list->CenterOn(*list->Host().Child("Grid")->Child(entry));
        Tick(3);
    }
    DebugDateInput* input_;
};

TEST_F(DateInputTest, LimitsTheDayToTheLengthOfTheMonth) {
    const DateTime date = *Dates::Parse("2027-01-31 14:25:00");
    input_->SetData(date);
    Tick(2);
    // The input has no minutes, so 14:25 becomes 14:00.
    EXPECT_EQ(Dates::Text(input_->Date()), "2027-01-31 14:00:00");
    Choose("Month", "02");
    EXPECT_EQ(Dates::Text(input_->Date()), "2027-02-28 14:00:00");
    // The year has to change first: February 2027 ends on the 28th, while 2028 is a leap year and
    // has a 29th to choose. Going on to 2029 then brings the day back to 28.
    Choose("Year", "2028");
    Choose("Day", "29");
    EXPECT_EQ(Dates::Text(input_->Date()), "2028-02-29 14:00:00");
    Choose("Year", "2029");
    EXPECT_EQ(Dates::Text(input_->Date()), "2029-02-28 14:00:00");
}

}  // namespace
