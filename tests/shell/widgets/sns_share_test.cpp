/*
 * Checks that sharing hands the story's name, the app's text and the share URL to the device's
 * share service, with braces in the name left as they are.
 */
#include "shell/widgets/sns_share.h"

#include "core/net/cairn_config.h"
#include "platform/device/external_apps.h"
#include "tests/support/run.h"

namespace {

using SNSShareTest = Run;

TEST_F(SNSShareTest, SharesTheStorysNameUnchanged) {
    // Static because the local struct can't use the test's automatic variables.
    static std::string shared;
    struct Sheet : ExternalApps {
        bool Share(const std::string& text, const std::string& url) override {
            shared = text + "\n" + url;
            return true;
        }
    };
    SetService<ExternalApps>(std::make_unique<Sheet>());
    CairnConfig::SHARE_URL = "https://link.example/1";
    Object::Create("ShareButton")->Add<SNSShare>()->ShareSNS("雨の{0}");
    // Sharing starts after a delay.
    EXPECT_EQ(shared, "");
    Wait(0.4f);
    EXPECT_EQ(shared,
              "「雨の{0}」を読んでいます♪\n恋は、つづきから。恋愛ストーリーアプリ「Pirou」\nhttps://"
              "link.example/1");
}

}  // namespace
