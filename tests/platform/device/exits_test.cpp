/*
 * Passes addresses to OpenUrl and counts complaints: the https address causes none, while options,
 * empty text, paths and other schemes cause one each.
 */
#include "platform/device/exits.h"

#include "tests/support/run.h"

namespace {

using ExternalAppsTest = Run;

TEST_F(ExternalAppsTest, OpenOnlyWebAddresses) {
    Service<Exits>().OpenUrl("https://example.com/");  // without a window, nothing opens
    EXPECT_TRUE(TakeComplaints().empty());
    for (const char* url : {"--version", "", "/etc/passwd", "../page", "file:///etc/passwd", "mailto:a@b"}) {
        Service<Exits>().OpenUrl(url);
        EXPECT_EQ(TakeComplaints().size(), 1U) << url;
    }
}

}  // namespace
