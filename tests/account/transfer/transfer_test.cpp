// Transfers of an account to this phone, and who may start them.
#include <gmock/gmock.h>

#include "account/transfer/tc_transfer_utility.h"
#include "account/transfer/tessera_webview_popup.h"
#include "core/storage/prefs_data_key.h"
#include "platform/files/preferences.h"
#include "platform/scene/scenes.h"
#include "platform/ui/controls/input_field.h"
#include "platform/web/web_view.h"
#include "sample/server/http/wire.h"
#include "sample/server/readers/belongings.h"
#include "sample/server/readers/handover.h"
#include "shell/calls/common_web_request.h"
#include "shell/header/home_notices.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/startup/tc_device_check.h"
#include "state/user/local_push_helper.h"
#include "state/user/user_dao.h"
#include "tests/support/recorded_notifications.h"
#include "tests/support/server_screen.h"

namespace {

using namespace Tacet;
using ErrorStatus = TcHttpWebRequest::ErrorStatus;
using TcPermanentData::GetData;
using TcPermanentData::KEY;

constexpr char kId[] = "mio2026", kPassword[] = "tsubaki8";

// Two accounts are in play: account_ exists on the server with a transfer password, a story and a
// chapter, while own_ is the one this phone uses. After a transfer attempt, ReaderId() tells which
// of them the phone has.
class TransferTest : public ServerScreen {
protected:
    // The members at the end of the class are initialized before this body runs, so account_
    // already exists here.
    TransferTest() {
        server_->ChangeUser(account_, [](Sample::User& user) {
            Sample::SetTransferPassword(user, kId, kPassword);
            Sample::SetOwned(user, Sample::Goods::Story, 101);
            Sample::SetOwned(user, Sample::Goods::Chapter, 4012);
        });
    }

    // Returns only whether the transfer was accepted; tests that need the error call StartTransfer
    // themselves. `more` adds fields to the request, such as transfer_uid.
    static bool Transfer(const std::string& id, const std::string& password, Json::Object more = {}) {
        return Result(TcTransferUtility::StartTransfer(id, password, "", std::move(more))).accepted;
    }

    // A failed ASSERT ends only this function, and the calling test goes on.
    static void OpenForm() {
        CommonPopupManager::ShowPopup(CairnConfig::POPUP_TRANSFER);
        ASSERT_TRUE(Sees("IDとパスワードで引継ぐ"));
        Wait(1);
        Object::Find("IdInput")->Get<InputField>()->SetText(kId);
        Object::Find("PasswordInput")->Get<InputField>()->SetText(kPassword);
    }

    // Opens the passport page and returns its web view once the page has loaded. The view is
    // looked for under all root objects, and the first one found is kept.
    static Ref<WebView> OpenPassport() {
        TesseraWebviewPopup::Open(true);
        Ref<WebView> page;
        for (const Object* root : ObjectLife::Roots())
            if (!page) page = root->First<WebView>();
        // A view that hasn't begun to load isn't loading either, so the address has to be checked
        // too.
        const auto isThere = [&] { return !page->Address().empty() && !page->IsLoading(); };
        EXPECT_TRUE(WaitUntil(isThere, 60));
        Wait(1);
        return page;
    }

    // Returns right after the form is submitted. Callers have to wait for the result themselves.
    // requestSubmit() is used because, unlike submit(), it triggers the page's submit event.
    static Ref<WebView> SendPassword() {
        const Ref<WebView> page = OpenPassport();
        page->RunScript(
            fmt::format("id.value = '{}'; password.value = '{}'; document.forms[0].requestSubmit()", kId,
                        kPassword),
            [](const std::string&) {});
        return page;
    }
    // Stops at the question that shows the passport's account. The phone still has own_ until the
    // test taps "はい".
    static void SignIn() {
        SendPassword();
        ASSERT_TRUE(Sees("ニックネーム：登録されていません"));
    }
    // Keeps the ID and changes only the password, so kPassword no longer fits kId.
    static void Renew(Sample::User& user) { Sample::SetTransferPassword(user, kId, "yuki2027"); }

    // The order of these two matters: BecomeUser comes last, so the phone ends up with own_ and
    // account_ stays on the server only.
    const std::string account_ = server_->AddUser().id;
    const std::string own_ = BecomeUser().id;
};

// Leaves something of the old reader in each kind of storage, then checks them one by one after
// the transfer.
TEST_F(TransferTest, ClearsThePreviousReadersData) {
    std::map<int, int> notices;
    // Has to be in place before the reservation below, so that the notification is recorded in
    // `notices`.
    SetService<Notifications>(std::make_unique<RecordedNotifications>(notices));
    LocalPushHelper::ReserveLocalPush("カレが待っています", 60, LocalPushHelper::Test);
    TcPermanentData::SetData(PrefsDataKey::POLICY_VERSION, "1");
    Preferences::Set("BGM", 0.5f);
    EditUser().purchaseGstoryList.Add(5);
    homeNotices->CampaignLatestDate = "2026-12-24";
    OpenPassport()->RunScript("document.cookie = 'greets=Sayo'", [](const std::string&) {});
    ASSERT_TRUE(std::filesystem::exists(Folder() / "Data"));

    ASSERT_TRUE(Transfer(kId, kPassword));
    EXPECT_EQ(ReaderId(), account_);
    EXPECT_FALSE(TcPermanentData::HasKey(PrefsDataKey::POLICY_VERSION));
    EXPECT_FALSE(std::filesystem::exists(Folder() / "Data"));
    EXPECT_TRUE(notices.empty());
    EXPECT_FALSE(User().isPurchase());
    EXPECT_EQ(Preferences::GetFloat("BGM"), 0.5f) << "the phone's own settings stay";
    // The notices are checked only after the top screen has been loaded again.
    Scenes::Load("TopScene");
    Tick(2);
    EXPECT_EQ(homeNotices->CampaignLatestDate, "");
    // The starting text isn't empty, so the wait can end only when the script has really reported
    // that there are no cookies.
    std::string cookies = "not asked";
    OpenPassport()->RunScript("document.cookie", [&cookies](const std::string& kept) { cookies = kept; });
    EXPECT_TRUE(WaitUntil([&cookies] { return cookies.empty(); })) << cookies;
}

TEST_F(TransferTest, IgnoresLateRepliesForThePreviousAccount) {
    // The story makes the late reply recognizable: if it were applied, isPurchase() would become
    // true. account_ has purchases too, but its data isn't requested in this test.
    server_->ChangeUser(own_, [](Sample::User& user) { Sample::SetOwned(user, Sample::Goods::Story, 201); });
    server_->Delay(CairnConfig::API_GET_COMMON_USER, std::chrono::milliseconds(500));
    const auto late = Begin(CommonWebRequest::RefreshUser());
    ASSERT_TRUE(Transfer(kId, kPassword));
    // Proves that the transfer finished while the old request was still waiting for its delayed
    // reply. Otherwise the test would say nothing about late replies.
    ASSERT_FALSE(late->has_value());
    ASSERT_TRUE(WaitUntil([&] { return late->has_value(); }));
    EXPECT_FALSE(User().isPurchase());
}

TEST_F(TransferTest, ARejectedTransferChangesNothing) {
    TcPermanentData::SetData(PrefsDataKey::POLICY_VERSION, "1");
    // Each reply has "result": true but unusable data: a false status, no secret key, a key of
    // five characters, and a list instead of an object.
    for (const char* data :
         {R"({"status": false, "kmop_uid": "u", "install_token": "t", "secret_key": "0123456789abcdef"})",
          R"({"status": true, "kmop_uid": "u", "install_token": "t"})",
          R"({"status": true, "kmop_uid": "u", "install_token": "t", "secret_key": "short"})", "[]"}) {
        server_->SetFault(TcAppConfig::TACET_TRANSFER_API_URL, 200,
                          fmt::format(R"({{"result": true, "data": {}}})", data));
        EXPECT_FALSE(Transfer(kId, kPassword)) << data;
    }
    EXPECT_EQ(ReaderId(), own_);
    EXPECT_EQ(GetData(PrefsDataKey::POLICY_VERSION), "1");
}

TEST_F(TransferTest, OnlyOneTransferRunsAtATime) {
    // The delay keeps the first transfer running while the second one is started.
    server_->Delay(TcAppConfig::TACET_TRANSFER_API_URL, std::chrono::milliseconds(200));
    const auto first = Begin(TcTransferUtility::StartTransfer(kId, kPassword, ""));
    const auto second = Begin(TcTransferUtility::StarttesseraTransfer(account_));
    // The second transfer is rejected at once, without waiting for the first to finish.
    ASSERT_TRUE(second->has_value());
    EXPECT_FALSE((*second)->accepted);
    EXPECT_EQ((*second)->error, ErrorStatus::Exception);
    ASSERT_TRUE(WaitUntil([&] { return first->has_value(); }));
    EXPECT_TRUE((*first)->accepted);
}

TEST_F(TransferTest, GuessingPasswordsDoesNotTransferAnAccount) {
    EXPECT_FALSE(Transfer("", "", {{"transfer_uid", account_}}))
        << "the account's ID isn't enough for a transfer";
    EXPECT_FALSE(Result(TcTransferUtility::StarttesseraTransfer(account_)).accepted)
        << "a transfer needs a sign-in to the passport service";
    EXPECT_EQ(TakeWarnings().size(), 1u);
    EXPECT_TRUE(Transfer("", "", {{"transfer_uid", own_}})) << "this phone may transfer its own account";
    EXPECT_EQ(ReaderId(), own_);

    // The tries 0 to 4 use up the five wrong passwords, so the correct one below is the sixth
    // attempt.
    for (int tries = 0; tries < 5; ++tries) EXPECT_FALSE(Transfer(kId, "guess")) << tries;
    EXPECT_FALSE(Transfer(kId, kPassword)) << "after five wrong passwords, even the right one is rejected";
    // Moves only this reader's clock. SetNow below moves the server's time by the same two hours,
    // and only that ends the block.
    const auto lookAhead = [](Sample::User& guesser) {
        Sample::SetClockAhead(guesser, std::chrono::hours(2));
    };
    server_->ChangeUser(own_, lookAhead);
    EXPECT_FALSE(Transfer(kId, kPassword)) << "a changed clock doesn't end the block";
    server_->SetNow(Dates::Now() + std::chrono::hours(2));
    EXPECT_TRUE(Transfer(kId, kPassword));
}

TEST_F(TransferTest, ANewPasswordSignsOutPhonesThatUsedTheOldPassword) {
    ASSERT_TRUE(Transfer(kId, kPassword));
    server_->ChangeUser(account_, Renew);
    // The phone still holds the credentials from its transfer. The status request shows that the
    // server no longer accepts them.
    const ApiResponseInfo reply = Result(SendOnce(CairnConfig::API_GET_USER_TRANSFER_STATUS, {}));
    ASSERT_FALSE(reply.result);
    EXPECT_EQ(reply.errorInfo.errorStatus, ErrorStatus::Transferred);
}

// The server stores which phone uses the account. If the reply to a transfer is lost, the server still names
// the old phone.
TEST_F(TransferTest, TheOldPhoneKeepsTheAccountIfTheReplyToATransferIsLost) {
    // Starts the app as the named phone: it reports the device, then requests the user's data. The
    // result is 0 if the server has this phone on record for the account and 1 if it has another.
    const auto start = [this](const char* phone) {
        server_->Set("device", phone);
        Finish(TcDeviceCheck::StartUpdate({}));
        EXPECT_TRUE(Result(CommonWebRequest::RefreshUser()));
        return User().idfvDifferenceFlag;
    };
    // Writes an account's credentials straight into the phone's storage. No transfer takes place,
    // so the server's record of the device stays as it is.
    const auto become = [](const Sample::User& user) {
        Core::TcPermanentDataCore::SetIdentity(
            {{"UID", user.id}, {"INSTALL_TOKEN", user.installToken}, {"AES_KEY", user.key}});
    };
    server_->ChangeUser(account_, [](Sample::User& user) { user.state["device"] = "old phone"; });
    server_->Set("device", "new phone");
    server_->LoseReply(TcAppConfig::TACET_TRANSFER_API_URL);
    EXPECT_FALSE(Transfer(kId, kPassword));
    // Reads the account after the lost reply, so the old phone gets the credentials that the
    // server holds now.
    become(server_->GetUser(account_));
    EXPECT_EQ(start("old phone"), 0);

    become(server_->GetUser(own_));
    server_->Set("device", "new phone");
    EXPECT_TRUE(Transfer(kId, kPassword));
    EXPECT_EQ(start("new phone"), 0);
    // The credentials are the same as one line above; only the device differs, as after copying
    // the app's data to another phone.
    EXPECT_EQ(start("copied phone"), 1);
}

TEST_F(TransferTest, SigningInToThePassportTransfersItsAccount) {
    SignIn();
    TapText("はい");
    ASSERT_TRUE(Sees("引継ぎが完了しました"));
    EXPECT_EQ(ReaderId(), account_);
}

TEST_F(TransferTest, ANewPasswordInvalidatesAnOlderPassportSignIn) {
    SignIn();
    // The password changes between the sign-in and the confirmation, so the sign-in was valid when
    // it was made.
    server_->ChangeUser(account_, Renew);
    TapText("はい");
    ASSERT_TRUE(Sees("引継ぎできませんでした"));
    EXPECT_EQ(ReaderId(), own_);
}

TEST_F(TransferTest, SaysWhenThePassportsAccountIsAlreadyInUse) {
    OpenPassport();
    server_->SetFault(CairnConfig::API_CHECK_TESSERA_TRANSFER_INFO, 200,
                      Sample::Wire::Success({{"transfer_status", 1}, {"tessera_user_info", Json::Array()}}));
    // Calls the page's callback directly, so no sign-in is needed. The reply fixed above decides
    // what is shown.
    Object::FindFirst<TesseraWebviewPopup>()->callbackAction("TesseraTransferPopup/ticket");
    EXPECT_TRUE(Sees("プレイ中のアカウントです"));
}

TEST_F(TransferTest, AnAppRestoredFromABackupCanSignOutTheOtherPhone) {
    CommonPopupManager::ShowPopup(CairnConfig::POPUP_ATTENTION);
    ASSERT_TRUE(Sees("アプリが復元されました"));
    const std::string before = GetData(KEY::INSTALL_TOKEN);
    // Affects one transfer request: the first attempt fails, and the one after it reaches the
    // server normally.
    server_->Refuse(Tacet::TcAppConfig::TACET_TRANSFER_API_URL, 404, "しばらくお待ちください。");
    TapText("はい");
    ASSERT_TRUE(Sees("引継ぎできませんでした"));
    TapText("はい");
    TapText("はい");
    ASSERT_TRUE(Sees("引継ぎが完了しました"));
    EXPECT_EQ(ReaderId(), own_);
    // The ID stays the same and only the token changes, which is what shuts out a phone that still
    // has the old one.
    EXPECT_NE(GetData(KEY::INSTALL_TOKEN), before) << "the other phone is signed out";
    EXPECT_EQ(CountCalls(CairnConfig::API_IDFV_UPDATE), 1u);
    EXPECT_EQ(server_->GetUser(own_).installToken, GetData(KEY::INSTALL_TOKEN));
}

TEST_F(TransferTest, WarnsOfDataLossOnlyWithoutATransferPassword) {
    OpenForm();
    Tap("ButtonSubmit");
    ASSERT_TRUE(Sees("よろしいですか"));
    // The checks for the warning use a waiting time of 0, so the popup gets its time here. Without
    // the pause, the check for a missing warning below could pass too early.
    Wait(1);
    EXPECT_TRUE(Sees("失われます", 0));
    TapText("いいえ");
    // Registers the account for transfers, as the reader can on the page above the form.
    server_->ChangeUser(own_,
                        [](Sample::User& user) { Sample::SetTransferPassword(user, "sayo2026", "yuki12"); });
    Tap("ButtonSubmit");
    ASSERT_TRUE(Sees("よろしいですか"));
    Wait(1);
    EXPECT_FALSE(Sees("失われます", 0));
}

// Neither the phone's own account nor the account kId has been used for over a year. The reader remembers the
// password of kId.
TEST_F(TransferTest, ADormantAccountIsRestoredWithItsStories) {
    // The phone uses the dormant account once before the clock moves. Then it gets the visitor's
    // identity, created before the jump of 400 days and therefore just as old.
    EXPECT_TRUE(Transfer(kId, kPassword));
    ASSERT_TRUE(Result(CommonWebRequest::RefreshUser()));
    const Sample::User visitor = server_->AddUser();
    server_->SetNow(Dates::Now() + std::chrono::days(400));
    Core::TcPermanentDataCore::SetIdentity(
        {{"UID", visitor.id}, {"INSTALL_TOKEN", visitor.installToken}, {"AES_KEY", visitor.key}});

    // The sign-in page of the passport account explains how to restore the dormant account. The visitor's
    // account isn't replaced yet.
    const Ref<WebView> page = SendPassword();
    std::string words;
    EXPECT_TRUE(WaitUntil([&] {
        // Removes the invisible word joiners (U+2060), which would otherwise split the text
        // searched for below. The script's answer may arrive after this round's check, so `words`
        // lives outside the lambda and a later round finds it.
        page->RunScript("document.querySelector('[role=status]').textContent.replaceAll('\u2060', '')",
                        [&](const std::string& answer) { words = answer; });
        return words.find("1年以上") != words.npos;
    }));
    Object::FindFirst<TesseraWebviewPopup>()->OnCloseButton();
    Wait(1);

    OpenForm();
    Tap("ButtonSubmit");
    ASSERT_TRUE(Sees(kId));
    TapText("はい");
    ASSERT_TRUE(Sees("無効になりました"));
    TapText("データ復旧する");
    ASSERT_TRUE(Sees("復旧しますか"));
    // Loses the reply to the transfer, not to the restoration before it. The retry therefore has
    // to repeat only the transfer.
    server_->LoseReply(TcAppConfig::TACET_TRANSFER_API_URL);
    TapText("はい");
    ASSERT_TRUE(Sees("リトライ")) << "the account is restored, but not yet transferred";
    TapText("リトライ");
    ASSERT_TRUE(Sees("引継ぎが完了しました"));
    TapText("はい");
    ASSERT_TRUE(Sees("復旧しました"));
    EXPECT_EQ(ReaderId(), account_);
    // The story and the chapter come from the fixture and must outlast both the year and the
    // restoration.
    EXPECT_TRUE(Sample::Owns(server_->GetUser(account_), Sample::Goods::Story, 101));
    EXPECT_TRUE(Sample::Owns(server_->GetUser(account_), Sample::Goods::Chapter, 4012));
    // Unlike the stories, points don't come back: the balance is zero.
    EXPECT_EQ(BalanceOf(server_->GetUser(account_), Sample::Currency::Point).Total(), 0);
}

}  // namespace
