/*
 * Checks on which servers the debug dialog counts as available, and that its log view shows both
 * fresh and earlier messages.
 */
#include "story/engine/debug/debug_dialog.h"

#include "story/engine/site/log.h"
#include "tests/support/screen.h"

namespace ScriptEngine {
namespace {

class DebugDialogTest : public Screen {
protected:
    DebugDialogTest() : Screen({800, 450}) { Root(); }
};

TEST_F(DebugDialogTest, IsAvailableOnlyOnTestServers) {
    Config config;
    config.ApiUrl = "https://test.example/api";
    EXPECT_FALSE(DebugDialog::IsDebug(config));
    // The first check runs before this assignment, so the same URL turns from false to true
    // through the host list alone.
    DEBUG_HOSTS = {"", "test.example"};
    EXPECT_TRUE(DebugDialog::IsDebug(config));
    config.ApiUrl = "https://pirou.example/api";
    EXPECT_FALSE(DebugDialog::IsDebug(config));
}

TEST_F(DebugDialogTest, ShowsTheLogAndTheErrors) {
    Log::Error("no such picture");
    DebugDialog::ShowLog();
    EXPECT_TRUE(Sees("no such picture"));
    Log::Info("the next text");
    DebugDialog::ShowLog();
    EXPECT_TRUE(Sees("the next text"));
    // Reaches the first message again after a newer one was logged.
    TapText("error");
    EXPECT_TRUE(Sees("no such picture"));
    TapText("load");  // must do nothing, because there is no story to replace
}

}  // namespace
}  // namespace ScriptEngine
