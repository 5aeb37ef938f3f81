/*
 * Passes addresses to OpenUrl and counts warnings: the https address causes none, while options,
 * empty text, paths and other schemes cause one each.
 */
#include "platform/device/external_apps.h"

#include "tests/support/run.h"

namespace {

using ExternalAppsTest = Run;

TEST_F(ExternalAppsTest, OpenOnlyWebAddresses) {
    Service<ExternalApps>().OpenUrl("https://example.com/");  // without a window, nothing opens
    EXPECT_TRUE(TakeWarnings().empty());
    for (const char* url : {"--version", "", "/etc/passwd", "../page", "file:///etc/passwd", "mailto:a@b"}) {
        Service<ExternalApps>().OpenUrl(url);
        EXPECT_EQ(TakeWarnings().size(), 1U) << url;
    }
}

}  // namespace
