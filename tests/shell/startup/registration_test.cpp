/*
 * Runs the app's start task against a test server and checks how an account is registered and
 * saved, and how the device's data and advertising id are sent. Finish runs the task to its end,
 * while WakeUp returns at once, so that a test can tap or stop the task before AwaitEnd. Faults
 * set on server_ decide what an address answers. The tests then compare the calls the server
 * received with the reader id saved by the app.
 */
#include <gmock/gmock.h>

#include "core/storage/prefs_data_key.h"
#include "platform/device/link_service.h"
#include "shell/startup/tc_device_check.h"
#include "shell/startup/tc_user_register_utility.h"
#include "shell/startup/tc_wake_up.h"
#include "tests/support/server_screen.h"

namespace {

using namespace Tacet;
using ErrorStatus = TcHttpWebRequest::ErrorStatus;
using Sample::Fault;
using TcPermanentData::KEY;
using testing::ElementsAre;

constexpr const char* kRegistration = TcAppConfig::TACET_USER_REGISTRATION_API_URL;
constexpr const char* kDevice = TcAppConfig::TACET_DEVICE_INFO_UPDATE_API_URL;
constexpr const char* kAdvertising = TcAppConfig::TACET_ADID_REGISTRATION_API_URL;

class RegistrationTest : public ServerScreen {
protected:
    static TaskHandle WakeUp() { return Caller().Start(TcWakeUp::StartTask()); }
    static void AwaitEnd(TaskHandle task) {
        EXPECT_TRUE(WaitUntil([&] { return !task.IsRunning(); }));
    }
};

TEST_F(RegistrationTest, HappensOnlyOncePerInstallation) {
    Finish(TcWakeUp::StartTask());
    ASSERT_EQ(CountCalls(kRegistration), 1u);
    const Sample::ReceivedCall first = server_->Calls(kRegistration)[0];
    // The first call has no user id, because the server assigns one in its answer. The device's
    // data follows with the new id.
    EXPECT_EQ(first.userId, "");
    EXPECT_EQ(first.fields.at("device_uid"), "");
    EXPECT_EQ(first.fields.begin()->key(), "device_name");
    EXPECT_EQ(server_->Calls(kDevice).at(0).userId, ReaderId());

    // The saved account outlives the run, so registrations stay at one, while the device's data is
    // sent at each of the two starts.
    BeginNewRun();
    Finish(TcWakeUp::StartTask());
    EXPECT_EQ(CountCalls(kRegistration), 1u);
    EXPECT_EQ(CountCalls(kDevice), 2u);
}

TEST_F(RegistrationTest, IsRepeatedIfTheSavedAccountIdOrKeyIsMissing) {
    for (const KEY missing : {KEY::UID, KEY::INSTALL_TOKEN, KEY::AES_KEY}) {
        // Each round begins with a complete account, so that a single missing value is enough to
        // cause a new registration.
        const Sample::User old = BecomeUser();
        Core::TcPermanentDataCore::SetData(missing, "");
        Finish(TcWakeUp::StartTask());
        EXPECT_TRUE(TcUserRegisterUtility::IsRegistered());
        EXPECT_NE(ReaderId(), old.id);
    }
}

TEST_F(RegistrationTest, StoresNoAccountWithoutAValidEncryptionKey) {
    // The keys are put into the JSON as they are, quotes included, so the list can hold strings, a
    // number and null: "0" becomes "secret_key":0.
    for (const char* key : {R"("")", "0", R"("too short")", "null"}) {
        const std::string data =
            fmt::format(R"({{"kmop_uid":"u","install_token":"t","secret_key":{}}})", key);
        server_->SetFault(kRegistration, 200, fmt::format(R"({{"result":true,"data":{}}})", data));
        Finish(TcWakeUp::StartTask());
        EXPECT_EQ(ReaderId(), "") << key;
    }
    EXPECT_EQ(CountCalls(kDevice), 0u);  // without a user, no data about the device is sent
}

TEST_F(RegistrationTest, RejectsInvalidUserIds) {
    // The key has the right length here, so the id alone decides whether the account is accepted.
    const auto register_ = [&](const std::string& id) {
        const std::string user = fmt::format(R"({{"kmop_uid":{},"install_token":"t","secret_key":"{}"}})", id,
                                             std::string(Sample::kKeySize, 'k'));
        server_->SetFault(kRegistration, 200, fmt::format(R"({{"result":true,"data":{}}})", user));
        Finish(TcWakeUp::StartTask());
        return ReaderId();
    };
    // Wrong types, zero, a negative fraction, and strings with a space or with characters that
    // have a meaning in addresses.
    for (const char* id : {"{}", "[1]", "true", "0", R"("a b")", R"("../1")", R"("1&kmop_uid=2")", "-0.5"})
        EXPECT_EQ(register_(id), "") << id;
    // A plain number is valid and is saved as text. It must come last, because a registered app
    // wouldn't ask the server again.
    EXPECT_EQ(register_("7"), "7");
}

TEST_F(RegistrationTest, CanBeRetried) {
    // Some networks answer with their own page and status 200, so the status alone doesn't prove
    // that the app's server replied.
    server_->SetFault(kRegistration, 200, "<html>Welcome to our hotel</html>");
    const TaskHandle start = WakeUp();
    ASSERT_TRUE(Sees("リトライ"));
    // The fault must be gone before the tap, or the retry would receive the same page.
    server_->ClearFault(kRegistration);
    TapText("リトライ");
    AwaitEnd(start);
    EXPECT_TRUE(TcUserRegisterUtility::IsRegistered());
    EXPECT_EQ(LastCall(kRegistration).at("retry_count"), 1);
}

TEST_F(RegistrationTest, CanStartAgainAfterItWasInterrupted) {
    // The server doesn't answer, which keeps the first registration running until it is stopped.
    server_->SetFault(kRegistration, Fault::Silence);
    const TaskHandle first = WakeUp();
    Finish(TcWakeUp::StartTask());  // a registration is running, so this one does nothing
    EXPECT_EQ(CountCalls(kDevice), 0u);
    first.Stop();
    Tick();
    server_->ClearFault(kRegistration);
    // The first task was stopped in the middle. If it still counted as running, this start would
    // do nothing, like the one above.
    Finish(TcWakeUp::StartTask());
    EXPECT_TRUE(TcUserRegisterUtility::IsRegistered());
}

TEST_F(RegistrationTest, TheDevicesDataIsNotSentTwiceAtTheSameTime) {
    BecomeUser();
    server_->SetFault(kDevice, Fault::InternalError);
    std::vector<ErrorStatus> errors;
    // Notes the errors in the order in which the updates end.
    const auto note = [&](bool, const Json::Tree&, ErrorStatus error) { errors.push_back(error); };
    const TaskHandle first = Caller().Start(TcDeviceCheck::StartUpdate(note));
    Caller().Start(TcDeviceCheck::StartUpdate(note));
    AwaitEnd(first);
    // The second update is refused while the first still waits for the server, so its error comes
    // first. A single call reaches the server.
    EXPECT_THAT(errors, ElementsAre(ErrorStatus::Exception, ErrorStatus::ApiError));
    EXPECT_EQ(CountCalls(kDevice), 1u);
}

TEST_F(RegistrationTest, ContinuesEvenIfTheAdvertisingIdCannotBeSent) {
    struct Link : LinkService {
        std::string UniqueId() const override { return "device"; }
        std::string AdvertisingId() const override { return "advertising"; }
    };
    SetService<LinkService>(std::make_unique<Link>());
    BecomeUser();
    TcPermanentData::SetData(PrefsDataKey::POLICY_VERSION, "1");
    // This call fails, yet the start must reach its end, and the id is sent once without a retry.
    server_->SetFault(kAdvertising, Fault::InternalError);
    Finish(TcWakeUp::StartTask());
    ASSERT_EQ(CountCalls(kAdvertising), 1u);
    EXPECT_EQ(server_->Calls(kAdvertising)[0].fields.at("ad_id"), "advertising");
    EXPECT_EQ(server_->Calls(kAdvertising)[0].fields.at("device_uid"), "device");
    EXPECT_EQ(server_->Calls(kDevice).at(0).fields.at("device_uid"), "device");
}

}  // namespace
