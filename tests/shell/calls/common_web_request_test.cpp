/*
 * Runs calls of CommonWebRequest against a server with a chosen fault and checks what the reader
 * sees and what the caller gets. A test sets the fault for kPath, begins a call, waits for the
 * popup's text and taps a button. The holder of the result stays empty while the call waits or
 * when the app leaves for another screen; otherwise it ends up with the reply or with null. The
 * fault has to be set before the call begins.
 */
#include "shell/calls/common_web_request.h"

#include <gmock/gmock.h>

#include "core/net/tc_app_config.h"
#include "core/storage/session_data.h"
#include "platform/files/preferences.h"
#include "shell/names/scene_name.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/resident/feature_hooks.h"
#include "tests/support/browser.h"
#include "tests/support/server_screen.h"

namespace {

using Sample::Fault;

constexpr char kPath[] = "/api/get_search_tags_api.php";
constexpr char kSorry[] = "通信に失敗しました。";

class CallTest : public ServerScreen {
protected:
    CallTest() {
        Browser::Install();
        BecomeUser();
    }

    void Misbehave(Fault fault) {
        // Initialised on the first use only, before the next line can shorten the timeout, so
        // every other fault gets the usual timeout back. Silence gets 200, so that a call without
        // an answer fails soon.
        static const int usual = Tacet::TcAppConfig::API_TIMEOUT;
        Tacet::TcAppConfig::API_TIMEOUT = fault == Fault::Silence ? 200 : usual;
        server_->SetFault(kPath, fault);
    }
    auto Call(std::function<void()> onError = {}) {
        return Begin(CommonWebRequest::Api(kPath, {}, true, std::move(onError)));
    }
    // Makes a call whose reply has this data.
    auto Answer(const std::string& data) {
        // The data is pasted in as raw JSON, so a test can send a value of the wrong type, such as
        // "many" for a number.
        server_->SetFault(kPath, 200, R"({"result": true, "data": )" + data + "}");
        return Call();
    }
    // Being over doesn't mean success: a failed call ends with null, so tests that need a reply
    // also look at **call.
    bool IsOver(const std::shared_ptr<std::optional<Json::Tree>>& call) {
        return WaitUntil([&] { return call->has_value(); });
    }
    std::size_t Sent() const { return CountCalls(kPath); }
};

TEST_F(CallTest, EachErrorShowsItsOwnMessageAndButtons) {
    const struct {
        Fault fault;
        const char *words, *left, *right;
    } cases[] = {
        {Fault::Silence, kSorry, "リトライ", "諦める"},
        {Fault::InternalError, "通信に失敗しました(500)", "リトライ", "諦める"},
        {Fault::HtmlPage, kSorry, "リトライ", "諦める"},
        {Fault::BrokenJson, kSorry, "リトライ", "諦める"},
        {Fault::Maintenance, "メンテナンス中です。", "OK", nullptr},
        {Fault::MaintenanceParts, "この機能はメンテナンス中です。", "OK", nullptr},
        {Fault::Transferred, "引継ぎが完了しているため", "新しく始める", "アプリ終了"},
        {Fault::ForceUpdate, "新しいバージョンがリリースされました", "OK", nullptr},
    };
    for (const auto& [fault, words, left, right] : cases) {
        Misbehave(fault);
        const auto call = Call();
        ASSERT_TRUE(Sees(words));
        EXPECT_TRUE(Sees(left));
        // Messages with a single button have no right label, and then nothing is looked up.
        EXPECT_TRUE(!right || Sees(right));
        // The popup waits for a tap, so the loading panel has to be gone by the time the message
        // shows.
        EXPECT_FALSE(CommonWebRequest::GetLoadingPanel()->Host().IsShown());
        // Closing the popup without a tap ends the call with null and doesn't retry it, even for
        // Maintenance, where a tap on OK would.
        CommonPopupManager::ClosePopup();
        Wait(1.5f);
        // The popup for the forced update stays open, so the call never ends.
        EXPECT_EQ(call->has_value(), fault != Fault::ForceUpdate) << words;
        // An unfinished call yields the fallback, and a finished one must hold null itself, so
        // this line fits both outcomes.
        EXPECT_EQ(call->value_or(nullptr), nullptr);
    }
}

TEST_F(CallTest, AnUnreachableServerIsAConnectionError) {
    Tacet::TcAppConfig::API_DOMAIN = "http://127.0.0.1:1";
    Call();
    EXPECT_TRUE(Sees(kSorry));
}

TEST_F(CallTest, AReplyWithoutJsonIsAConnectionError) {
    // Each body comes with status 200, so only reading the body can reveal the failure.
    for (const char* body : {"", "<html>Welcome to our hotel</html>", "<style>p {}</style> Please log in"}) {
        server_->SetFault(kPath, 200, body);
        int errors = 0;
        const auto call = Call([&] { ++errors; });
        ASSERT_TRUE(Sees(kSorry)) << body;
        EXPECT_EQ(errors, 1);
        // The fault has to go before the tap, or the retry would fail in the same way.
        server_->ClearFault(kPath);
        TapText("リトライ");
        ASSERT_TRUE(IsOver(call));
        EXPECT_NE(**call, nullptr);
        Wait(1);
    }
}

// The server may close an idle connection just as the next call is sent.
TEST_F(CallTest, IsRetriedAutomaticallyIfAKeepAliveConnectionBreaks) {
    // Leaves an open connection behind, which the next call reuses and finds broken.
    ASSERT_TRUE(IsOver(Call()));
    server_->LoseCall(kPath);
    const auto call = Call();
    ASSERT_TRUE(IsOver(call));
    EXPECT_NE(**call, nullptr);
    EXPECT_EQ(*PopupPanel::popupCount, 0);
    // The second attempt is reported to the server as a retry, although the reader saw no popup.
    EXPECT_EQ(LastCall(kPath).at("retry_count"), 1);
}

TEST_F(CallTest, CanBeRetriedFiveTimes) {
    Misbehave(Fault::Silence);
    const auto call = Call();
    // The first attempt and five retries make the six calls counted below. After the sixth
    // failure, the popup offers an inquiry instead of another retry.
    for (int retry = 0; retry < 5; ++retry) TapText("リトライ");
    ASSERT_TRUE(Sees("運営にお問い合わせください。"));
    EXPECT_EQ(Sent(), 6u);
    EXPECT_TRUE(IgnoresEarlyTap("諦める"));
    Browser::isInstalled = false;
    // The failed attempt to open the browser must leave the popup usable, as the same button is
    // tapped again once the browser is back.
    TapText("問い合わせる");
    EXPECT_FALSE(Window::HasQuit()) << "without a browser, the app must stay open";
    ASSERT_TRUE(Sees("諦める"));
    Browser::isInstalled = true;
    TapText("問い合わせる");
    EXPECT_TRUE(Window::HasQuit());
    const std::string uid = ReaderId();
    EXPECT_EQ(Browser::pages->back(), "https://support.example/ggl/view_inquire.php?d=" + uid);
}

TEST_F(CallTest, DuringMaintenanceThereIsNoLimitOnRetries) {
    Misbehave(Fault::Maintenance);
    const auto call = Call();
    // Seven taps go past the limit of five that holds for a silent server. The first attempt and
    // the retries from taps 0 to 5 fail; the fault is cleared just before tap 6, so the eighth
    // attempt succeeds.
    for (int retry = 0; retry < 7; ++retry) {
        ASSERT_TRUE(Sees("メンテナンス中です。"));
        if (retry == 6) server_->ClearFault(kPath);
        TapText("OK");
    }
    ASSERT_TRUE(IsOver(call));
    EXPECT_NE(**call, nullptr);
}

TEST_F(CallTest, GivingUpOnAFailedCallLeadsToTheTitleScreen) {
    Misbehave(Fault::Silence);
    const auto call = Call();
    EXPECT_TRUE(IgnoresEarlyTap("諦める"));
    TapText("諦める");
    EXPECT_TRUE(Arrives(SceneName::TopScene));
    // The holder stays empty: the caller isn't resumed with null, since its screen is being left.
    EXPECT_FALSE(call->has_value());
}

TEST_F(CallTest, ADeletedAccountLeadsToTheRestoreScreen) {
    Misbehave(Fault::AccountDeleted);
    Call();
    EXPECT_TRUE(Arrives(SceneName::SceneConnectScene));
    // The app loads SceneConnectScene first; the session holds the scene that is really wanted.
    EXPECT_EQ(SessionData::Get<SceneName>(SessionDataKey::SCENE_NAME), SceneName::UserRestoreScene);
}

TEST_F(CallTest, StartingANewAccountDeletesAllReaderData) {
    Preferences::Set("volume", 3);
    std::filesystem::create_directories(Folder() / "Data");
    bool isShelfEmpty = false;
    // The bookshelf is reached through a hook, so the test puts in its own function to see that
    // the deletion is asked for.
    featureHooks->DeleteBookshelf = [&isShelfEmpty] { isShelfEmpty = true; };
    Misbehave(Fault::Transferred);
    Call();
    TapText("新しく始める");
    EXPECT_EQ(ReaderId(), "");
    EXPECT_FALSE(Preferences::Has("volume"));
    EXPECT_FALSE(std::filesystem::exists(Folder() / "Data"));
    EXPECT_TRUE(isShelfEmpty);
    EXPECT_TRUE(Arrives(SceneName::TopScene));
}

TEST_F(CallTest, IfNoDataFolderIsSetStartingANewAccountDeletesNothing) {
    std::filesystem::create_directories(Folder() / "Data");
    Misbehave(Fault::Transferred);
    Call();
    ASSERT_TRUE(Sees("新しく始める"));
    // An empty path must not be taken for a folder to delete: Data has to survive, and the app
    // still moves on to the title screen.
    DataFolder::Set({});
    TapText("新しく始める");
    EXPECT_TRUE(Arrives(SceneName::TopScene));
    EXPECT_TRUE(std::filesystem::exists(Folder() / "Data"));
}

TEST_F(CallTest, SendsTheTimeOfTheLastDataUpdate) {
    ASSERT_TRUE(IsOver(Answer(R"({"last_base_time_u": 1700000000})")));
    // The first call sends 0, as no time is known yet, and its reply brings 1700000000, which the
    // second call sends. The text "never" is no valid time and must not replace it, so the third
    // call sends 1700000000 again. The last reply, an empty list in place of an object, must not
    // stop the call from ending.
    ASSERT_TRUE(IsOver(Answer(R"({"last_base_time_u": "never", "renew_data_flag": 1})")));
    ASSERT_TRUE(IsOver(Answer("[]")));
    const auto calls = server_->Calls(kPath);
    ASSERT_EQ(calls.size(), 3u);
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(calls[i].fields.at("last_renew_data_time"), (i == 0 ? 0 : 1700000000)) << i;
}

TEST_F(CallTest, ACallSucceedsEvenIfTheUserDataInItsReplyIsInvalid) {
    const auto call = Answer(R"({"common_user_data": {"free_point": "many"}, "tags": [1]})");
    ASSERT_TRUE(IsOver(call));
    EXPECT_EQ((*call)->get()->at("tags").as_array().size(), 1u);
    EXPECT_FALSE(TakeWarnings().empty());
}

TEST_F(CallTest, LeadsToTheTitleScreenIfTheServerHasNewData) {
    const auto call = Answer(R"({"renew_data_flag": true})");
    ASSERT_TRUE(Sees("データが更新されたため"));
    TapText("はい");
    EXPECT_TRUE(Arrives(SceneName::TopScene));
    EXPECT_FALSE(call->has_value());
}

TEST_F(CallTest, AnInvalidCatalogueLeadsToTheTitleScreen) {
    // A number can't be read as the m_title data. Invalid user data only causes a warning, but an
    // invalid catalogue also stops the call.
    const auto call = Answer(R"({"common_master_data": {"m_title": 5}})");
    ASSERT_TRUE(Sees("ファイルの取得に失敗したため"));
    TapText("はい");
    EXPECT_TRUE(Arrives(SceneName::TopScene));
    EXPECT_FALSE(call->has_value());
    EXPECT_FALSE(TakeWarnings().empty());
}

TEST_F(CallTest, TappingRetryDoesNothingIfTheCallWasStopped) {
    Misbehave(Fault::InternalError);
    Call();
    ASSERT_TRUE(Sees("リトライ"));
    // The popup outlives the task that opened it. Its button may then only close it: the count of
    // sent calls stays at 1.
    Caller().StopAllTasks();
    TapText("リトライ");
    Wait(1);
    EXPECT_EQ(Sent(), 1u);
    EXPECT_EQ(*PopupPanel::popupCount, 0);
}

TEST_F(CallTest, ABackgroundCallShowsNoPopup) {
    Misbehave(Fault::Maintenance);
    // The failure goes straight back to the caller as null, with no question and no second
    // attempt.
    EXPECT_EQ(Result(CommonWebRequest::AsynchronousAPI(kPath)), nullptr);
    EXPECT_EQ(*PopupPanel::popupCount, 0);
    EXPECT_EQ(Sent(), 1u);
}

}  // namespace
