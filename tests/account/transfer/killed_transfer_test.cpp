// Two phones transfer an account to each other. During the transfer, they are killed, or the reply is lost.
#include <gmock/gmock.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <random>

#include "account/transfer/tc_transfer_utility.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/prefs_save_json_data.h"
#include "platform/at_start.h"
#include "platform/files/files.h"
#include "sample/server/readers/handover.h"
#include "shell/popups/popup_panel.h"
#include "shell/resident/local_data.h"
#include "shell/startup/tc_wake_up.h"
#include "tests/support/server_run.h"

namespace {

using namespace Tacet;
using ErrorStatus = TcHttpWebRequest::ErrorStatus;
using TcPermanentData::KEY;

constexpr char kId[] = "mio2026", kPassword[] = "tsubaki8";
constexpr char kTakeAccount[] = "take the account", kTellHolder[] = "tell who holds it";

class KilledTransferTest : public ServerRun {
protected:
    // Starts a phone as a separate process of this program. Environment variables say which phone it is and
    // what it has to do (DoAsPhone).
    pid_t Begin(const std::string& phone, const std::string& use) {
        const std::string program = std::filesystem::read_symlink("/proc/self/exe");
        const std::string test = testing::UnitTest::GetInstance()->current_test_info()->name();
        std::vector<std::string> words{"env",
                                       "--unset=GTEST_TOTAL_SHARDS",  // a shard would skip the phone's test
                                       "--unset=GTEST_SHARD_INDEX",
                                       "TMPDIR=" + Folder().string(),
                                       "PHONE=" + (Folder() / phone).string(),
                                       "PHONE_USE=" + use,
                                       "PHONE_SERVER=" + server_->Address(),
                                       program,
                                       "--gtest_filter=KilledTransferTest." + test};
        std::vector<char*> arguments;
        for (std::string& word : words) arguments.push_back(word.data());
        arguments.push_back(nullptr);
        pid_t process = 0;
        EXPECT_EQ(posix_spawnp(&process, "env", nullptr, nullptr, arguments.data(), environ), 0);
        return process;
    }
    void Use(const std::string& phone, const std::string& use) {
        int state = 0;
        waitpid(Begin(phone, use), &state, 0);
        EXPECT_EQ(state, 0) << phone;
    }
    static void Kill(pid_t process) {
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
    }
    static void DoAsPhone(const std::filesystem::path& phone) {
        DataFolder::Set(phone);
        TcAppConfig::API_DOMAIN = std::getenv("PHONE_SERVER");
        AtStart::Run();
        if (std::string_view(std::getenv("PHONE_USE")) == kTakeAccount)
            TakeAccount();
        else
            std::ofstream(phone.parent_path() / "answer") << Start();
        _exit(0);
    }

    // Starts as the title screen does. Returns the ID of the phone's reader, or what is wrong. The stored
    // consent to the terms has the reader's ID here, so that data of another reader is noticed.
    static std::string Start() {
        ForgetFormerReader();
        PrefsSaveJsonData::Check();
        const TaskHandle wakeUp = Caller().Start(TcWakeUp::StartTask());
        EXPECT_TRUE(WaitUntil([&] { return !wakeUp.IsRunning() || *PopupPanel::popupCount > 0; }));
        const std::string reader = ReaderId();
        if (reader.empty()) return "nobody";
        const std::string agreed = TcPermanentData::GetData(PrefsDataKey::POLICY_VERSION);
        if (!agreed.empty() && agreed != reader) return "somebody else's data";
        TcPermanentData::SetData(PrefsDataKey::POLICY_VERSION, reader);
        const auto reply = Result(SendOnce(CairnConfig::API_GET_USER_TRANSFER_STATUS, {}));
        if (reply.result) return reader;
        return reply.errorInfo.errorStatus == ErrorStatus::Transferred ? "moved" : "shut out";
    }
    // Transfers the account kId to this phone. If this account was transferred away from the phone before,
    // the phone first gets a new account.
    static void TakeAccount() {
        if (Start() == "moved") DeleteLocalData();
        if (Start() == "nobody") return;  // the reply to the registration was lost
        Result(TcTransferUtility::StartTransfer(kId, kPassword, ""));
        Start();
    }

    std::string Holder(const std::string& phone) {
        Use(phone, kTellHolder);
        return Files::Read(Folder() / "answer").value_or("");
    }
    // Returns the phone that has the account after `taker` has tried to get it. The other phone must have
    // another account, or know that this one was transferred.
    std::string FindAccount(const std::string& taker) {
        const std::string taken = Holder(taker), left = Holder(Other(taker));
        EXPECT_NE(taken == account_, left == account_) << taken << ", " << left;
        for (const std::string& holder : {taken, left})
            EXPECT_TRUE(holder == "moved" || !server_->GetUser(holder).id.empty()) << holder;
        return taken == account_ ? taker : Other(taker);
    }
    std::string Other(const std::string& phone) const { return phones_[phone == phones_[0] ? 1 : 0]; }

    void SetUp() override {
        if (const char* phone = std::getenv("PHONE")) DoAsPhone(phone);
        account_ = Holder(phones_[0]);
        server_->ChangeUser(account_,
                            [](Sample::User& user) { Sample::SetTransferPassword(user, kId, kPassword); });
        ASSERT_EQ(FindAccount(phones_[1]), phones_[0]);
    }
    const std::array<std::string, 2> phones_{"one", "two"};
    std::string account_;
};

TEST_F(KilledTransferTest, ExactlyOnePhoneHasTheAccountAfterTheAppIsKilled) {
    const unsigned seed = std::random_device()();
    SCOPED_TRACE(fmt::format("seed {}", seed));
    std::mt19937 random(seed);
    const auto start = std::chrono::steady_clock::now();
    Use(phones_[1], kTakeAccount);
    const std::chrono::duration<double, std::micro> whole = std::chrono::steady_clock::now() - start;
    std::string holder = FindAccount(phones_[1]);
    EXPECT_EQ(holder, phones_[1]);

    constexpr int kMoments = 20;
    for (int moment = 0; moment < kMoments; ++moment) {
        const std::string taker = Other(holder);
        const pid_t process = Begin(taker, kTakeAccount);
        usleep(static_cast<unsigned>(whole.count() * (moment + random() % 100 / 100.0) / kMoments));
        Kill(process);
        holder = FindAccount(taker);
    }
}

TEST_F(KilledTransferTest, ALostReplyDoesNotLoseTheAccount) {
    const char* calls[] = {TcAppConfig::TACET_TRANSFER_API_URL, CairnConfig::API_GET_USER_TRANSFER_STATUS,
                           TcAppConfig::TACET_USER_REGISTRATION_API_URL};
    std::string holder = phones_[0];
    for (const char* call : calls) {
        for (const bool arrives : {true, false}) {
            arrives ? server_->LoseReply(call) : server_->LoseCall(call);
            const std::string taker = Other(holder);
            Use(taker, kTakeAccount);
            holder = FindAccount(taker);
        }
    }
    const std::string taker = Other(holder);
    for (int tries = 0; tries < 2; ++tries) Use(taker, kTakeAccount);  // the first reply may be lost
    EXPECT_EQ(FindAccount(taker), taker);
}

}  // namespace
