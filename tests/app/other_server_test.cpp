// The program beside a server that isn't its own.

#include "platform/files/files.h"
#include "tests/support/server_run.h"

namespace {

class OtherServerTest : public ServerRun {
protected:
    OtherServerTest() : ServerRun(Stories::Sample) {
        for (const char* greeting : {"presents", "newcomers"}) server_->Set(greeting, 0);
    }
    std::string Write(const char* name, std::string_view text) const {
        EXPECT_FALSE(Files::Replace(Folder() / name, text));
        return (Folder() / name).string();
    }
};

constexpr char kWay[] = R"(tap ButtonPolicyCheck
tap ButtonPrivacyPolicyCheck
tap 同意する
tap タップしてはじめる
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

TEST_F(OtherServerTest, PurchasesCanBeTriedThereWhereASettingWantsIt) {
    const Json::Object settings{
        {"API_DOMAIN", server_->Address()}, {"SRC_DOMAIN", server_->Address()}, {"SAMPLE_STORE", true}};
    const std::string log = (Folder() / "log").string();
    const int status =
        std::system(fmt::format("{} --settings {} --tour {} --follow {} >{} 2>&1", PIROU_PROGRAM,
                                Write("settings.json", boost::json::serialize(settings)),
                                (Folder() / "tour").string(), Write("way.txt", kWay), log)
                        .c_str());
    EXPECT_EQ(status, 0) << Files::Read(log).value_or("");
}

}  // namespace
