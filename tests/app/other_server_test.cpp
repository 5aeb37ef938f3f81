// Runs the program with another server than its own.

#include <gmock/gmock.h>

#include "platform/files/files.h"
#include "sample/server/readers/shop_orders.h"
#include "tests/support/server_run.h"

namespace {

// Runs the program as a separate process against `server_`. The tests differ in the settings and
// in the way they pass to Go.
class OtherServerTest : public ServerRun {
protected:
    // Turns both greetings off on the server before a program starts, as the ways below have no
    // steps for them.
    OtherServerTest() : ServerRun(Stories::Sample) {
        for (const char* greeting : {"presents", "newcomers"}) server_->Set(greeting, 0);
    }
    // Returns the path of the written file, so that a call can stand directly among the arguments
    // of the command in Go. Files::Write gives a false value on success.
    std::string Write(const char* name, std::string_view text) const {
        EXPECT_FALSE(Files::Write(Folder() / name, text));
        return (Folder() / name).string();
    }
    // Follows the steps in `way` and returns the program's log.
    std::string Go(const Json::Object& settings, std::string_view way) const {
        const std::string log = (Folder() / "log").string();
        // The "phone" folder is the same for each call within a test, so a second Go continues
        // with the data of the first.
        const int status =
            std::system(fmt::format("\"{}\" --settings {} --data {} --tour {} --follow {} >{} 2>&1",
                                    PIROU_PROGRAM, Write("settings.json", boost::json::serialize(settings)),
                                    (Folder() / "phone").string(), (Folder() / "tour").string(),
                                    Write("way.txt", way), log)
                            .c_str());
        const std::string text = Files::Read(log).value_or("");
        // A failed step shows up in the exit status; the log then becomes the failure's message.
        EXPECT_EQ(status, 0) << text;
        return text;
    }
};

constexpr char kStory[] = R"(enter
tap 高瀬 蓮 本編
tap 第1話
read to 鐘
)";

constexpr char kPurchase[] = R"(enter
tap Point
tap 18歳以上
tap 次へ
see 選択できます
tap Background
tap 購入
see 見本ストア
tap 購入する
see 1310 pt
)";

constexpr char kJoining[] = R"(enter
tap Point
tap 18歳以上
tap 次へ
see 選択できます
tap Background
tap 月額プラン
tap 入会 ¥1,100 #2
tap 購入する
see 入会済み
)";

// Unlike kJoining, this has no first entry and no 次へ step, since it continues with the data that
// kJoining left behind.
constexpr char kJoiningAgain[] = R"(tap ClosePageButton
tap タップしてはじめる
tap Point
tap 18歳以上
tap 月額プラン
tap 入会 ¥1,100 #2
tap 購入する
see 入会済み
)";

TEST_F(OtherServerTest, StoryFilesComeFromTheApiServerByDefault) {
    EXPECT_THAT(Go({{"API_DOMAIN", server_->Address() + "/"}}, kStory),
                testing::Not(testing::HasSubstr("error:")));
}

TEST_F(OtherServerTest, ASettingAllowsPurchasesInTheSampleStore) {
    Go({{"API_DOMAIN", server_->Address()}, {"SRC_DOMAIN", server_->Address()}, {"SAMPLE_STORE", true}},
       kPurchase);
}

// Only the server knows that a plan has ended.
TEST_F(OtherServerTest, AnEndedPlanCanBeJoinedAgain) {
    const Json::Object settings{{"API_DOMAIN", server_->Address()}, {"SAMPLE_STORE", true}};
    Go(settings, kJoining);
    const auto calls = server_->Calls(Tacet::TcAppConfig::PURCHASE_API);
    // Without a recorded purchase, back() below would have no element to return.
    ASSERT_FALSE(calls.empty());
    server_->ChangeUser(calls.back().userId, [](Sample::User& user) {
        for (const Sample::Order& order : Sample::Orders(user)) Sample::CancelOrder(user, order.id);
    });
    Go(settings, kJoiningAgain);
}

}  // namespace
