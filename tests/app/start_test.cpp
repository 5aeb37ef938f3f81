#include "app/start.h"

#include "core/storage/tc_permanent_data.h"
#include "platform/files/preferences.h"
#include "tests/support/server_screen.h"

namespace {

using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::KEY;

constexpr char kStart[] = "タップしてはじめる", kAgree[] = "同意する";

class StartTest : public ServerScreen {
protected:
    void AgreeToTerms() {
        ASSERT_TRUE(Sees(kAgree));
        Look("terms-open");
        TapText(kAgree);
        Wait(2);
        ASSERT_TRUE(Sees(kAgree, 0)) << "both boxes want a tick first";
        Tap("ButtonPolicyCheck");
        Tap("ButtonPrivacyPolicyCheck");
        Look("terms");
        TapText(kAgree);
        Wait(2);
    }
    void ExpectKnown(const std::string& reader) {
        ASSERT_TRUE(Sees(kStart));
        EXPECT_EQ(GetData(KEY::UID), reader);
        EXPECT_EQ(server_->Calls("/user_registration_api.php").size(), 1);
        Wait(1);
        EXPECT_FALSE(Sees(kAgree, 0));
    }
};

TEST_F(StartTest, AReaderRegistersAndAgreesOnceAndIsFoundAgain) {
    App::Start();
    Tick(3);
    Look("title-loading");
    AgreeToTerms();
    const std::string reader = GetData(KEY::UID);
    EXPECT_FALSE(reader.empty());
    ExpectKnown(reader);
    Look("title");

    StartAgain();
    App::Start();
    ExpectKnown(reader);

    Preferences::DeleteAll();
    StartAgain();
    App::Start();
    ExpectKnown(reader);
    EXPECT_EQ(server_->Calls("/api/error_call_api.php").size(), 1);
}

}  // namespace
