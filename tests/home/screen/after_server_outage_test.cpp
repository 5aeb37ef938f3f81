// The server stops before the home's first call or during one, and starts again. The reader taps "retry"
// once, and the home opens.

#include "core/storage/session_data.h"
#include "platform/scene/scenes.h"
#include "tests/support/started_screen.h"

using namespace SessionDataKey;

namespace {

constexpr char kFailed[] = "通信に失敗しました";

struct Case {
    const char* call;  // the server stops during this request; null: before the first request
    bool isRenewed;
};

class AfterServerOutageTest : public StartedScreen, public testing::WithParamInterface<Case> {
protected:
    AfterServerOutageTest() { Tacet::TcPermanentData::SetData(PrefsDataKey::TUTORIAL_SKIP_FLAG, "1"); }
    static bool IsHome() { return SessionData::Get<int>(TAPLOG_HOME_TAB_ID) != 0; }
};

TEST_P(AfterServerOutageTest, OneRetryIsEnoughToOpenTheHomeScreen) {
    const auto [call, isRenewed] = GetParam();
    if (call)
        server_->SetFault(call, Sample::Fault::Silence);
    else
        server_.reset();
    SessionData::Set(HOME_RENEWAL, isRenewed);
    Scenes::Load(isRenewed ? "MainScene" : "HomeScene");
    ASSERT_TRUE(!call || WaitUntil([&] { return !server_->Calls(call).empty(); }));
    server_.reset();
    ASSERT_TRUE(WaitUntil([] { return IsHome() || Sees(kFailed, 0); }));
    Wait(1);
    StartServerAgain();
    if (Sees(kFailed, 2)) TapText("リトライ");  // a parallel call may fail later
    EXPECT_TRUE(WaitUntil(IsHome));
    Wait(2);
    EXPECT_FALSE(Sees(kFailed, 0.1f));
}

INSTANTIATE_TEST_SUITE_P(HomeCalls, AfterServerOutageTest,
                         testing::Values(Case{nullptr, false}, Case{nullptr, true},
                                         Case{CairnConfig::API_GET_HOME, false},
                                         Case{CairnConfig::API_GET_HOME_RENWEAL, true},
                                         Case{CairnConfig::API_GET_HOME_RECOMMEND, true},
                                         Case{CairnConfig::API_GET_HOME_ADVERTISEMENT, true},
                                         Case{CairnConfig::API_GET_HOME_USER_CHECK, true},
                                         Case{CairnConfig::API_SEARCH_TAGS, true}),
                         [](const auto& each) { return fmt::format("Case{}", each.index); });

}  // namespace
